import QtQuick
import Ludo

// While the device plays for its player: a touch anywhere takes the game back. The button lies over the prize, where
// it covers nothing that moves, however tall the phone and whoever is on turn.
Item {
    id: root

    signal takenOver

    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.dim; opacity: 0.5 }
    MouseArea { anchors.fill: parent; onClicked: root.takenOver() }
    GameButton {
        text: Theme.words("take_over")
        icon: "dice"
        width: 400
        height: 128
        y: 16
        anchors.horizontalCenter: parent.horizontalCenter
        onClicked: root.takenOver()
    }
}
