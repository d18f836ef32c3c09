import QtQuick
import Ludo

// A supporter's card as a banner among others. It swells once when it appears, and a touch opens the board.
Item {
    id: root

    required property ZedeItemPresenter card
    signal helpClicked

    width: 760
    height: 208

    Enamel { anchors.fill: parent; paint: "violet"; glossy: false }
    Picture { name: "inlay"; width: 372; height: 165; x: 4; y: 16 }
    Picture { name: "inlay"; width: 372; height: 165; x: parent.width - width - 4; y: 16; mirror: true }
    MouseArea { anchors.fill: parent; enabled: root.card.isItemButtonActive; onClicked: root.card.ItemButton() }
    Avatar {
        id: face

        picture: root.card.avatarImage
        frame: root.card.frameImage
        level: root.card.level
        levelStar: root.card.levelStar
        width: 128
        anchors { left: parent.left; leftMargin: 28; top: parent.top; topMargin: 24 }
        Picture {
            name: "crown"
            width: 64
            height: 64
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.top; bottomMargin: -26 }
        }
        MouseArea { anchors { fill: parent; margins: -8 } onClicked: root.card.AvatarButton() }
    }
    Column {
        anchors {
            left: face.right
            leftMargin: 24
            right: help.left
            rightMargin: 12
            verticalCenter: parent.verticalCenter
            verticalCenterOffset: -4
        }
        GameText {
            width: parent.width
            text: root.card.nameText
            color: Theme.textEarned
            font.pixelSize: 26
            height: 42
        }
        GameText {
            width: parent.width
            text: root.card.titleMessageText
            font.pixelSize: 38
            lip: Theme.enamel.violet[3]
            height: 60
        }
        GameText {
            width: parent.width
            text: root.card.rtlMessageText
            font.pixelSize: 30
            color: "#efe2ff"
            height: 46
        }
    }
    HelpButton {
        id: help

        size: 76
        anchors {
            right: parent.right
            rightMargin: 20
            verticalCenter: parent.verticalCenter
            verticalCenterOffset: -4
        }
        onClicked: root.helpClicked()
    }
    SequentialAnimation on scale {
        NumberAnimation { to: 1.1; duration: 1000; easing.type: Easing.OutQuad }
        NumberAnimation { to: 1; duration: 500; easing.type: Easing.InOutQuad }
    }
}
