import QtQuick
import Ludo

// People to talk to.
ListView {
    id: root

    property bool areFriends: false

    clip: true
    spacing: 16
    footer: Item { width: 1; height: 32 }
    move: Transition { NumberAnimation { property: "y"; duration: 200; easing.type: Easing.OutCubic } }
    displaced: Transition { NumberAnimation { property: "y"; duration: 200; easing.type: Easing.OutCubic } }
    delegate: PlayerRow {
        id: person

        required property FriendItemPresenter row

        lit: true
        width: 1032
        x: 24
        picture: row.avatarImage
        frame: row.frameImage
        level: row.level
        levelStar: row.levelStar
        name: row.nameText
        line: row.messageText
        presence: root.areFriends ? row.playerStatusIcon : ""
        unread: row.unread
        onClicked: row.ChatButton()
        onProfileClicked: row.OpenProfileInspect()

        IconButton {
            visible: root.areFriends
            icon: "chat"
            width: visible ? 116 : 0
            height: 108
            onClicked: person.row.ChatButton()
        }
    }
}
