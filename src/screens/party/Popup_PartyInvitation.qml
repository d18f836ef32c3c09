import QtQuick
import Ludo

// Who plays along? First the whole clan with one touch, then the friends, those who are free on top.
PopupLayer {
    id: root

    required property Popup_PartyInvitation screen
    readonly property bool inClan: screen.groupState === Popup_PartyInvitation.InClan
    readonly property bool levelTooLow: screen.groupState === Popup_PartyInvitation.LevelTooLow

    component Invited: Row {
        spacing: 8
        Picture { name: "check"; width: 52; height: 52; anchors.verticalCenter: parent.verticalCenter }
        GameText {
            text: Theme.words("invited")
            color: Theme.enamel.emerald[3]
            font.pixelSize: 28
            anchors.verticalCenter: parent.verticalCenter
        }
        NumberAnimation on scale { from: 0; to: 1; duration: 260; easing.type: Easing.OutBack }
    }

    popup: screen

    PopupFrame {
        title: Theme.words("invite_friends")
        width: 1032
        height: root.height - 208
        anchors { centerIn: parent; verticalCenterOffset: 20 }
        onClosed: root.screen.Close()

        Enamel {
            id: clan

            paint: "night"
            radius: Theme.radiusLarge
            width: parent.width
            height: 168
            sunk: search.pressed
            Picture {
                id: crest

                source: root.screen.groupAvatarImage
                width: 124
                height: 124
                anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter }
            }
            Picture {
                visible: root.levelTooLow
                name: "lock"
                width: 68
                height: 68
                anchors { right: crest.right; bottom: crest.bottom; margins: -8 }
            }
            Column {
                spacing: -4
                anchors {
                    left: crest.right
                    leftMargin: 20
                    right: sent.visible ? sent.left : send.visible ? send.left : parent.right
                    rightMargin: 16
                    verticalCenter: parent.verticalCenter
                }
                GameText {
                    text: root.inClan ? root.screen.groupNameText : Theme.words("whole_clan")
                    font.pixelSize: 36
                    width: parent.width
                }
                GameText {
                    visible: !root.inClan
                    text: Theme.words(root.levelTooLow ? "clans_locked" : "find_a_clan")
                    color: Theme.textOnNightSoft
                    font.pixelSize: 30
                    width: parent.width
                }
            }
            GameButton {
                id: send

                visible: root.inClan && !root.screen.sendInviteToGroupHaveBeenSent
                text: Theme.words("invite")
                width: 232
                height: 108
                anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
                onClicked: root.screen.SendInviteToGroupButton()
            }
            Picture {
                id: sent

                visible: root.inClan && root.screen.sendInviteToGroupHaveBeenSent
                name: "check"
                width: 92
                height: 92
                anchors { right: parent.right; rightMargin: 40; verticalCenter: parent.verticalCenter }
            }
            MouseArea {
                id: search

                enabled: root.screen.groupState === Popup_PartyInvitation.Clanless
                anchors.fill: parent
                onClicked: root.screen.GroupItemButton()
            }
        }
        Enamel {
            id: booster

            visible: root.screen.boosts.length > 0
            paint: "ruby"
            radius: Theme.radiusLarge
            width: parent.width
            height: visible ? 148 : 0
            anchors { top: clan.bottom; topMargin: 16 }
            Picture { name: "glow"; width: 200; height: 136; fillMode: Image.Stretch; anchors.centerIn: flash }
            Picture {
                id: flash

                source: root.screen.boosterIcon
                width: 112
                height: 112
                anchors { left: parent.left; leftMargin: 28; verticalCenter: parent.verticalCenter }
                Swell {}
            }
            GameText {
                text: Theme.text("General", "party_booster")
                font.pixelSize: 34
                lip: Theme.enamel.ruby[3]
                wrapMode: Text.Wrap
                maximumLineCount: 2
                anchors {
                    left: flash.right
                    leftMargin: 20
                    right: boosts.left
                    rightMargin: 12
                    verticalCenter: parent.verticalCenter
                }
            }
            Row {
                id: boosts

                spacing: 14
                anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
                Repeater {
                    model: root.screen.boosts
                    Multiplier { required property var modelData; icon: modelData.icon; text: modelData.text }
                }
            }
        }
        Waiting { visible: root.screen.loading }
        EmptyNote {
            visible: !root.screen.loading && list.count === 0
            text: Theme.words("nobody_to_invite")
            onIvory: true
        }
        ListView {
            id: list

            visible: !root.screen.loading
            clip: true
            spacing: 12
            model: root.screen.friends
            anchors {
                left: parent.left
                right: parent.right
                top: booster.visible ? booster.bottom : clan.bottom
                topMargin: 20
                bottom: parent.bottom
                bottomMargin: -28
            }
            delegate: PlayerRow {
                id: entry

                required property PartyInviteItemPresenter row

                width: ListView.view.width
                picture: entry.row.avatarImage
                frame: entry.row.frameImage
                level: entry.row.level
                levelStar: entry.row.levelStar
                name: entry.row.nameText
                presence: entry.row.playerStatusIcon
                line: entry.row.playerStatusText
                lineColor: Qt.darker(entry.row.statusColor, 1.3)  // it stands on ivory

                Loader {
                    sourceComponent: entry.row.invited ? invited : invite
                    Component { id: invited; Invited {} }
                    Component {
                        id: invite

                        GameButton {
                            text: Theme.words("invite")
                            kind: "secondary"
                            fontSize: 32
                            width: 196
                            height: 92
                            onClicked: entry.row.OnInviteButton()
                        }
                    }
                }
            }
        }
    }
}
