import QtQuick
import Ludo

// The clan on a player's card. A touch opens the clan's own.
Enamel {
    id: root

    required property ClanBox clan
    signal clicked

    paint: "night"
    radius: Theme.radiusLarge
    height: 148
    sunk: touch.pressed

    ClanEmblem {
        id: emblem

        avatar: root.clan.groupAvatar
        level: root.clan.groupLevel
        isNull: !root.clan.hasGroup
        anchors { left: parent.left; leftMargin: 24; verticalCenter: parent.verticalCenter }
    }
    Column {
        spacing: -4
        anchors {
            left: emblem.right
            leftMargin: 28
            right: way.left
            rightMargin: 16
            verticalCenter: parent.verticalCenter
        }
        GameText { text: root.clan.groupNameText; font.pixelSize: 38; width: parent.width }
        GameText {
            visible: root.clan.hasGroup
            text: root.clan.groupRoleText
            font.pixelSize: 27
            color: Theme.textOnNightSoft
            width: parent.width
        }
    }
    Picture {
        id: way

        visible: root.clan.hasGroup
        name: "back"
        width: 48
        height: 48
        mirror: !Theme.rightToLeft
        anchors { right: parent.right; rightMargin: 28; verticalCenter: parent.verticalCenter }
    }
    MouseArea { id: touch; anchors.fill: parent; onClicked: root.clicked() }
}
