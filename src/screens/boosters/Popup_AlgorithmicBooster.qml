import QtQuick
import Ludo

// What the tournament's booster is.
PopupLayer {
    id: root

    required property Popup_AlgorithmicBooster screen

    popup: screen

    PopupFrame {
        title: Theme.text("General", "booster_algorithmic")
        height: 720
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        Picture {
            source: "qrc:/assets/pictures/sprites/BoosterIcon_Algorithmic.svg"
            width: 300
            height: 300
            anchors.horizontalCenter: parent.horizontalCenter
        }
        GameText {
            text: Theme.text("General", "cash_tournament_ended")
            color: Theme.textOnIvory
            font.pixelSize: 42
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        }
    }
}
