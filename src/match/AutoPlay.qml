import QtQuick
import Ludo

// While the device plays for its player: a touch anywhere takes the game back.
Item {
    id: root

    signal takenOver

    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.dim; opacity: 0.5 }
    MouseArea { anchors.fill: parent; onClicked: root.takenOver() }
    GameButton {
        text: Theme.words("take_over")
        icon: "dice"
        width: 560
        height: 136
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 200 }
        onClicked: root.takenOver()
    }
}
