import QtQuick
import Ludo

Item {
    id: root

    required property Panel_Leaderboard screen

    Backdrop { name: "night" }
    EmptyNote { text: Theme.text("General", "coming_soon") }
    IconButton {
        icon: "back"
        anchors { left: parent.left; top: parent.top; margins: 36 }
        onClicked: root.screen.Close()
    }
}
