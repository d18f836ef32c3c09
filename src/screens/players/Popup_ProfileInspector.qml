import QtQuick
import Ludo

// A player's card: who he is, how he plays, and whose clan he is in.
PopupLayer {
    id: root

    required property Popup_ProfileInspector screen
    readonly property UserDataProfileUI player: screen.profileUI
    readonly property UserDataInformationUI details: screen.informationUI

    component Thing: Item {  // what he plays with
        id: thing

        property string text
        property string paint
        default property alias object: stage.data

        width: 275
        height: 250
        Picture { name: "niche-low-" + thing.paint; width: 275; height: 206 }
        Item { id: stage; width: 275; height: 206 }
        GameText {
            text: thing.text
            color: Theme.textOnIvory
            font.pixelSize: 25
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 18
            width: parent.width
            height: 40
            horizontalAlignment: Text.AlignHCenter
            anchors.bottom: parent.bottom
        }
    }
    component Sign: Item {
        id: sign

        property string icon
        property string paint
        signal clicked

        Enamel {
            anchors.fill: parent
            paint: sign.paint
            radius: width * 0.32
            sunk: touch.pressed
            Picture { name: sign.icon; width: sign.width * 0.64; height: width; anchors.centerIn: parent }
        }
        MouseArea { id: touch; anchors.fill: parent; onClicked: sign.clicked() }
    }

    popup: screen

    PopupFrame {
        width: 1032
        height: card.height + 148
        anchors { centerIn: parent; verticalCenterOffset: 8 }
        onClosed: root.screen.Close()

        Waiting { visible: !root.screen.ready }
        Column {
            id: card

            enabled: root.screen.ready
            opacity: enabled ? 1 : 0
            width: parent.width
            spacing: 20 + Math.min(20, (root.height - 1920) / 12)
            y: -64
            Behavior on opacity { NumberAnimation { duration: Theme.moveTime } }

            Item {
                width: parent.width
                height: 372
                BannerFrame { source: root.player.bannerImage; crop: 24; width: parent.width; height: 248 }
                Avatar {
                    id: me

                    picture: root.player.avatarImage
                    frame: root.player.frameImage
                    width: 208
                    level: root.player.level
                    levelStar: root.player.levelStar
                    anchors { left: parent.left; leftMargin: 20; top: parent.top; topMargin: 124 }
                }
                Column {
                    spacing: -6
                    anchors {
                        left: me.right
                        leftMargin: 20
                        right: friend.left
                        rightMargin: 12
                        top: parent.top
                        topMargin: 256
                    }
                    GameText {
                        text: root.player.nameText
                        color: Theme.textOnIvory
                        font.pixelSize: 42
                        fontSizeMode: Text.HorizontalFit
                        minimumPixelSize: 28
                        width: parent.width
                        height: 68
                    }
                    GameText {
                        readonly property string since: root.player.registerDateText

                        text: root.player.profileIDText + (since ? `  ·  ${Theme.words("member_since")} ${since}` : "")
                        color: Theme.textOnIvorySoft
                        font.pixelSize: 24
                        fontSizeMode: Text.HorizontalFit
                        minimumPixelSize: 17
                        width: parent.width
                        height: 44
                    }
                }
                Item {
                    id: friend

                    width: 120
                    height: 120
                    anchors { right: parent.right; bottom: parent.bottom; bottomMargin: -4 }
                    FriendStatus {
                        visible: !root.player.removeFriendButton
                        status: root.player.friendUIStatus.status
                        onSendFriendRequest: root.player.friendUIStatus.OnSendFriendRequestClick()
                    }
                    Seldom {
                        shown: root.player.removeFriendButton
                        anchors.fill: parent
                        Sign { icon: "unfriend"; paint: "ruby"; onClicked: root.player.OpenRemoveFriendPopup() }
                    }
                }
                Seldom {
                    shown: root.screen.reportSection
                    width: 88
                    height: 92
                    anchors { left: parent.left; top: parent.top; margins: 16 }
                    Sign { icon: "flag"; paint: "night"; onClicked: root.screen.ReportButton() }
                }
            }
            ProgressBar {
                value: root.player.slider
                text: root.player.progressSliderText
                width: parent.width
                height: 52
            }
            Grid {
                columns: 3
                spacing: 15
                Figure {
                    lit: true
                    width: 275
                    height: 112
                    icon: Theme.picture("dice")
                    value: root.details.gamesPlayedText
                    text: Theme.words("games_played")
                }
                Figure {
                    lit: true
                    width: 275
                    height: 112
                    icon: Theme.picture("trophy")
                    value: root.details.gamesWonText
                    text: Theme.words("games_won")
                }
                Figure {
                    lit: true
                    width: 275
                    height: 112
                    icon: Theme.picture("star")
                    value: root.details.winPercentageText
                    text: Theme.words("win_rate")
                }
            }
            Row {
                spacing: 15
                Figure {
                    lit: true
                    width: 492
                    height: 112
                    icon: Theme.picture("coin")
                    value: root.details.totalEarnedCoinText
                    text: Theme.words("coins_won")
                }
                Figure {
                    lit: true
                    width: 349
                    height: 112
                    icon: "qrc:/assets/pictures/sprites/TokenReroll.svg"
                    value: root.details.allGroupDonationText
                    text: Theme.words("donations")
                }
            }
            Row {
                spacing: 15
                Thing {
                    paint: "ruby"
                    text: root.details.board.itemName
                    Picture {
                        source: root.details.board.picture
                        width: 124
                        height: 124
                        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 16 }
                    }
                }
                Thing {
                    paint: "lapis"
                    text: root.details.dice.itemName
                    Picture {
                        source: root.details.dice.picture
                        width: 124
                        height: 124
                        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 12 }
                    }
                }
                Thing {
                    paint: "violet"
                    text: root.details.piece.itemName
                    ItemPicture {
                        pieces: root.details.piece.pieces
                        width: 124
                        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 14 }
                    }
                }
            }
            Item {  // the clan, and what its leaders can do with him
                width: parent.width
                height: clan.height + (roles.visible ? 108 : 0)
                ClanPlate {
                    id: clan

                    clan: root.screen.clan
                    width: parent.width
                    onClicked: root.screen.OpenGroupInspect()
                }
                Seldom {
                    id: roles

                    readonly property int count: root.screen.promoteActionButton + root.screen.demoteActionButton
                        + root.screen.kickActionButton
                    readonly property real share: (parent.width - 15 * (count - 1)) / Math.max(1, count)

                    shown: count > 0
                    anchors { top: clan.bottom; topMargin: 12 }
                    Row {
                        enabled: !root.screen.isActing
                        spacing: 15
                        GameButton {
                            visible: root.screen.promoteActionButton
                            text: Theme.words("promote")
                            kind: "secondary"
                            fontSize: 30
                            width: roles.share
                            height: 96
                            onClicked: root.screen.OnPromoteAction()
                        }
                        GameButton {
                            visible: root.screen.demoteActionButton
                            text: Theme.words("demote")
                            kind: "secondary"
                            fontSize: 30
                            width: roles.share
                            height: 96
                            onClicked: root.screen.OnDemoteAction()
                        }
                        GameButton {
                            visible: root.screen.kickActionButton
                            text: Theme.words("kick")
                            kind: "danger"
                            fontSize: 30
                            width: roles.share
                            height: 96
                            onClicked: root.screen.AskToKick()
                        }
                    }
                }
            }
        }
    }
}
