import QtQuick
import Ludo

// A clan and everybody in it: its emblem is the medallion of the clan's carpet.
PopupLayer {
    id: root

    required property Popup_InspectGroup screen
    // The ways that a member has from here.
    readonly property int ways: screen.shareGroupInvitaionButton + screen.searchGroupButton + screen.settingGroupButton
        + screen.leaveGroupButton
    readonly property bool atHome: ways > 0
    readonly property bool outside: screen.joinGroupButton || screen.requestJoinGroupButton || screen.pendingMark

    popup: screen

    PopupFrame {
        width: 1032
        height: root.height - 128
        anchors { centerIn: parent; verticalCenterOffset: 16 }
        onClosed: root.screen.Close()

        Waiting { visible: root.screen.loading }
        Item {
            id: carpet

            visible: !root.screen.loading
            width: parent.width
            height: 272
            y: -64
            Picture { name: "carpet"; width: 856; height: 300; anchors.centerIn: parent }
            ClanEmblem {
                size: ClanEmblem.Two
                avatar: root.screen.groupAvatar
                level: root.screen.groupLevel
                scale: 1.36
                anchors { centerIn: parent }
            }
            Item {  // the clan's level path
                visible: root.screen.groupXpBtn
                width: 120
                height: 120
                scale: path.pressed ? 0.92 : 1
                anchors { right: parent.right; rightMargin: 84; verticalCenter: parent.verticalCenter }
                Behavior on scale { NumberAnimation { duration: Theme.pressTime } }
                Enamel { anchors.fill: parent; paint: "turquoise"; radius: 36 }
                Picture {
                    source: "qrc:/assets/pictures/sprites/Clan_Xp_Progress.svg"
                    width: 84
                    height: 84
                    anchors { centerIn: parent; verticalCenterOffset: -6 }
                }
                MouseArea { id: path; anchors.fill: parent; onClicked: root.screen.OnGroupXpButton() }
            }
            Item {  // something is wrong with this clan
                visible: root.screen.reportSection
                width: 104
                height: 108
                anchors { left: parent.left; leftMargin: 92; verticalCenter: parent.verticalCenter }
                Enamel {
                    anchors.fill: parent
                    paint: "night"
                    radius: 34
                    sunk: report.pressed
                    Picture { name: "flag"; width: 62; height: 62; anchors.centerIn: parent }
                }
                MouseArea { id: report; anchors.fill: parent; onClicked: root.screen.ReportButton() }
            }
        }
        Column {
            id: about

            visible: !root.screen.loading
            width: parent.width
            spacing: 6
            anchors { top: carpet.bottom; topMargin: 12 }
            GameText {
                text: root.screen.groupNameText
                color: Theme.textOnIvory
                font.pixelSize: 50
                width: parent.width
                height: 76
                horizontalAlignment: Text.AlignHCenter
            }
            GameText {
                visible: text
                text: root.screen.locationText
                color: Theme.enamel.turquoise[3]
                font.pixelSize: 28
                width: parent.width
                height: 38
                horizontalAlignment: Text.AlignHCenter
            }
            GameText {
                visible: text
                text: root.screen.groupDescriptionText
                color: Theme.textOnIvorySoft
                font.pixelSize: 30
                font.weight: Font.Medium
                wrapMode: Text.Wrap
                maximumLineCount: 3
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
            }
            Row {
                spacing: 16
                topPadding: 8
                Figure {
                    lit: true
                    width: 344
                    height: 108
                    icon: Theme.picture("friends")
                    text: Theme.words("members")
                    value: root.screen.memberCountText
                }
                Figure {
                    lit: true
                    width: 496
                    height: 108
                    icon: "qrc:/assets/pictures/sprites/TokenReroll.svg"
                    text: root.screen.donationInfo
                    value: root.screen.donationCount
                }
            }
        }
        ListView {
            visible: !root.screen.loading
            clip: true
            spacing: 10
            model: root.screen.members
            anchors {
                left: parent.left
                right: parent.right
                top: about.bottom
                topMargin: 16
                bottom: actions.top
                bottomMargin: 12
            }
            delegate: PlayerRow {
                id: item

                required property GroupMemberItemPresenter row

                width: ListView.view.width
                number: item.row.itemNumberText
                picture: item.row.avatarImage
                frame: item.row.frameImage
                level: item.row.level
                levelStar: item.row.levelStar
                name: item.row.nameText
                presence: item.row.onlineStatusImage
                line: item.row.roleText
                lineColor: item.row.own ? "#b8660a" : Theme.textOnIvorySoft
                onClicked: item.row.Click()
                onProfileClicked: item.row.Click()

                Column {
                    spacing: -2
                    width: 208
                    Row {
                        spacing: 8
                        anchors.right: parent.right
                        GameText { text: item.row.coinText; color: Theme.textOnIvory; font.pixelSize: 27; height: 50 }
                        Picture { name: "coin"; width: 44; height: 44; anchors.verticalCenter: parent.verticalCenter }
                    }
                    Row {
                        spacing: 8
                        anchors.right: parent.right
                        GameText {
                            text: item.row.donationText
                            color: Theme.textOnIvorySoft
                            font.pixelSize: 27
                            height: 50
                        }
                        Picture {
                            source: "qrc:/assets/pictures/sprites/TokenReroll.svg"
                            width: 44
                            height: 44
                            anchors.verticalCenter: parent.verticalCenter
                        }
                    }
                }
            }
        }
        Item {
            id: actions

            visible: !root.screen.loading
            width: parent.width
            height: root.atHome ? 128 : root.outside ? 132 : 0
            anchors { bottom: parent.bottom; bottomMargin: -36 }

            Row {
                id: signs

                readonly property real place: (parent.width - (root.ways - 1) * spacing) / Math.max(1, root.ways)

                spacing: 14
                SignButton {
                    visible: root.screen.shareGroupInvitaionButton
                    width: signs.place
                    icon: "share"
                    text: Theme.words("invite")
                    paint: "turquoise"
                    onClicked: root.screen.OnShareGroupInvitaionButton()
                }
                SignButton {
                    visible: root.screen.searchGroupButton
                    width: signs.place
                    icon: "search"
                    text: Theme.words("search")
                    onClicked: root.screen.OnSearchGroupButton()
                }
                SignButton {
                    visible: root.screen.settingGroupButton
                    width: signs.place
                    icon: "gear"
                    text: Theme.words("settings")
                    onClicked: root.screen.OnGroupSettingButton()
                }
                SignButton {
                    visible: root.screen.leaveGroupButton
                    width: signs.place
                    icon: "door"
                    text: Theme.words("leave")
                    paint: "ruby"
                    onClicked: root.screen.OnLeaveGroupButton()
                }
            }
            GameButton {
                visible: root.screen.joinGroupButton || root.screen.requestJoinGroupButton
                text: Theme.words(root.screen.joinGroupButton ? "join" : "ask_to_join")
                title: true
                fontSize: 46
                enabled: !root.screen.isJoining
                width: parent.width
                height: 132
                onClicked: root.screen.OnJoinGroupButton()
            }
            Row {
                visible: root.screen.pendingMark
                spacing: 16
                anchors.centerIn: parent
                Picture { name: "waiting"; width: 84; height: 84 }
                GameText {
                    text: Theme.words("request_pending")
                    color: Theme.textOnIvory
                    font.pixelSize: 34
                    height: 84
                }
            }
        }
    }
}
