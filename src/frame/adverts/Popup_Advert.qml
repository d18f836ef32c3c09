import QtQuick
import Ludo

Item {
    id: root

    required property Popup_Advert screen

    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.night }
    Backdrop { name: "courtyard" }
    MouseArea { anchors.fill: parent }

    Picture { id: hero; name: "hero"; width: 720; height: 720; anchors.centerIn: parent }
    GameText {
        title: true
        text: Theme.words("advert")
        font.pixelSize: Theme.textTitle
        lip: Theme.ink
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 48 }
    }
    ProgressBar {
        width: 640
        height: 56
        value: 1 - root.screen.secondsLeft / root.screen.length
        text: Theme.number(root.screen.secondsLeft)
        anchors { horizontalCenter: parent.horizontalCenter; top: hero.bottom; topMargin: 64 }
        Behavior on value { NumberAnimation { duration: 1000 } }
    }
    GameText {
        text: Theme.words("advert_brings_reward")
        lip: Theme.ink
        anchors { horizontalCenter: parent.horizontalCenter; top: hero.bottom; topMargin: 144 }
    }
    IconButton {
        icon: "close"
        paint: "ruby"
        anchors { right: parent.right; top: parent.top; margins: Theme.margin }
        onClicked: root.screen.Close()
    }
}
