import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_Notifications screen
    readonly property int tab: screen.tabManager.currentIndex

    component Notices: ListView {
        property int tab
        property QtObject rows

        model: root.tab === tab ? rows : null
        visible: root.tab === tab && !root.screen.loading
        clip: true
        spacing: 14
        anchors {
            left: parent.left
            right: parent.right
            top: tabs.bottom
            topMargin: 24
            bottom: parent.bottom
            bottomMargin: -24
        }
        remove: Transition {
            SequentialAnimation {
                NumberAnimation { property: "scale"; to: 1.05; duration: 200 }
                NumberAnimation { property: "scale"; to: 0; duration: 400 }
            }
        }
        displaced: Transition { NumberAnimation { property: "y"; duration: 200; easing.type: Easing.OutCubic } }
    }

    popup: screen

    PopupFrame {
        title: Theme.words("notifications")
        width: 1032
        height: 1360 + (root.height - 1920) * 0.5
        anchors { centerIn: parent; verticalCenterOffset: 16 }
        onClosed: root.screen.Close()

        InnerTabs {
            id: tabs

            titles: [Theme.words("requests_tab"), Theme.words("invites_tab"), Theme.words("alerts_tab")]
            alerts: [root.screen.friendRequestTabAlert, root.screen.inviteTabAlert, root.screen.alertTabAlert]
            current: root.tab
            width: parent.width
            onPicked: index => root.screen.tabManager.SwitchTabs(index)
        }
        Waiting { visible: root.screen.loading }
        Notices {
            id: requests

            tab: Popup_Notifications.FriendRequestTab
            rows: root.screen.friendRequests
            delegate: Component {
                PlayerRow {
                    id: asking

                    required property FriendItemPresenter row

                    width: ListView.view.width
                    implicitHeight: 144
                    picture: row.avatarImage
                    frame: row.frameImage
                    level: row.level
                    levelStar: row.levelStar
                    line: row.messageText
                    onProfileClicked: row.OpenProfileInspect()
                    Answers {
                        size: 92
                        enabled: !asking.row.busy
                        onAccepted: asking.row.AcceptButton()
                        onRefused: asking.row.RejectButton()
                    }
                }
            }
        }
        Notices {
            id: invitations

            tab: Popup_Notifications.InviteTab
            rows: root.screen.invitations
            delegate: Component {
                PlayerRow {
                    id: inviting

                    required property InviteNotificationItemPresenter row

                    width: ListView.view.width
                    implicitHeight: 236
                    picture: row.avatarImage
                    frame: row.frameImage
                    level: row.level
                    levelStar: row.levelStar
                    line: row.msgText
                    Column {
                        spacing: 10
                        width: 212
                        Row {
                            spacing: 10
                            anchors.horizontalCenter: parent.horizontalCenter
                            Picture { source: inviting.row.arenaIcon; width: 76; height: 92 }
                            Column {
                                spacing: -8
                                anchors.verticalCenter: parent.verticalCenter
                                GameText {
                                    text: Theme.words("entry")
                                    color: Theme.textOnIvorySoft
                                    font.pixelSize: 22
                                    anchors.left: parent.left
                                }
                                Row {
                                    spacing: 4
                                    anchors.left: parent.left
                                    Picture {
                                        name: "coin"
                                        width: 36
                                        height: 36
                                        anchors.verticalCenter: parent.verticalCenter
                                    }
                                    GameText {
                                        text: inviting.row.betAmount
                                        color: Theme.textOnIvory
                                        font.pixelSize: 28
                                    }
                                }
                            }
                        }
                        Answers {
                            size: 92
                            enabled: !inviting.row.busy
                            onAccepted: inviting.row.AcceptButton()
                            onRefused: inviting.row.RejectButton()
                        }
                    }
                }
            }
        }
        Notices {
            id: alerts

            tab: Popup_Notifications.AlertTab
            rows: root.screen.alerts
            delegate: Component {
                Enamel {
                    id: won

                    required property GroupMonthlyLeaderboardReaward row

                    paint: "ivory"
                    glossy: false
                    radius: Theme.radiusLarge
                    width: ListView.view.width
                    height: 520
                    Niche {
                        id: niche

                        paint: "gold"
                        width: 300
                        height: 300
                        anchors { left: parent.left; leftMargin: 20; top: parent.top; topMargin: 20 }
                        Picture {
                            source: "qrc:/assets/pictures/scenes/chest_2.svg"
                            width: 196
                            height: 196
                            anchors {
                                horizontalCenter: parent.horizontalCenter
                                bottom: parent.bottom
                                bottomMargin: 24
                            }
                        }
                    }
                    GameText {
                        text: won.row.tipText
                        color: Theme.textOnIvory
                        font.pixelSize: 36
                        wrapMode: Text.Wrap
                        anchors {
                            left: niche.right
                            leftMargin: 28
                            right: parent.right
                            rightMargin: 24
                            top: niche.top
                            topMargin: 20
                        }
                    }
                    Rectangle {
                        visible: won.row.rewardInfoText
                        width: 300
                        height: 84
                        radius: 42
                        color: "#f4e2bd"
                        anchors { left: niche.right; leftMargin: 28; bottom: niche.bottom }
                        Picture {
                            source: won.row.picture
                            width: 68
                            height: 68
                            anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
                        }
                        GameText {
                            text: won.row.rewardInfoText
                            color: Theme.textOnIvory
                            font.pixelSize: 40
                            anchors { left: parent.left; leftMargin: 96; verticalCenter: parent.verticalCenter }
                        }
                        NumberAnimation on scale { from: 0; to: 1; duration: 200; easing.type: Easing.InOutBack }
                    }
                    GameButton {
                        enabled: !won.row.busy
                        text: Theme.words("claim")
                        title: true
                        kind: "reward"
                        fontSize: 48
                        width: parent.width - 40
                        height: 140
                        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 20 }
                        onClicked: won.row.OnReceived()
                    }
                }
            }
        }
        EmptyNote {
            visible: [requests, invitations, alerts][root.tab].count === 0 && !root.screen.loading
            text: Theme.words("nothing_new")
            width: parent.width
            onIvory: true
        }
    }
}
