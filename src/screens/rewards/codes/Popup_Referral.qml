import QtQuick
import Ludo

// Invite a friend: what the next one brings, the code to send, and every reward on the way.
PopupLayer {
    id: root

    required property Popup_Referral screen

    component Reward: ItemPicture {
        required property ReferralUiItem reward

        picture: reward.picture
        avatar: reward.avatar
        ground: reward.ground
        pieces: reward.pieces
        words: reward.words
    }

    component InviteRow: Item {
        id: item

        required property ReferralUiItem row

        width: 760
        height: row.separator ? 52 : 140

        GameText {
            visible: item.row.separator
            text: Theme.words("rewards_got")
            color: Theme.textOnIvorySoft
            font.pixelSize: 28
            anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter }
        }
        Item {
            visible: !item.row.separator
            anchors.fill: parent

            RowPlate { kind: item.row.claimed ? "done" : "plain" }
            Niche {
                id: niche

                paint: item.row.claimed ? "emerald" : "lapis"
                width: 120
                height: 120
                anchors {
                    left: parent.left
                    leftMargin: 8
                    verticalCenter: parent.verticalCenter
                    verticalCenterOffset: -3
                }
                Reward {
                    reward: item.row
                    width: 76
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 10 }
                }
            }
            GameText {
                id: amount

                text: item.row.amount
                color: Theme.textOnIvory
                font.pixelSize: 40
                width: text ? implicitWidth : 0
                anchors { left: niche.right; leftMargin: text ? 20 : 0; verticalCenter: niche.verticalCenter }
            }
            GameText {
                visible: !item.row.claimed
                text: item.row.referralText
                color: Theme.textOnIvory
                anchors {
                    left: amount.right
                    leftMargin: 24
                    right: parent.right
                    rightMargin: 24
                    verticalCenter: niche.verticalCenter
                }
            }
            Picture {
                id: tick

                visible: item.row.claimed
                name: "check"
                width: 68
                height: 68
                anchors { right: parent.right; rightMargin: 20; verticalCenter: niche.verticalCenter }
            }
            Avatar {
                id: friend

                visible: item.row.claimed
                picture: item.row.opponentPlayerImage
                width: 92
                anchors { left: amount.right; leftMargin: 24; verticalCenter: niche.verticalCenter }
            }
            GameText {
                visible: item.row.claimed
                text: item.row.opponentPlayerText
                color: Theme.textOnIvory
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 22
                anchors {
                    left: friend.right
                    leftMargin: 16
                    right: tick.left
                    rightMargin: 12
                    verticalCenter: niche.verticalCenter
                }
            }
            MouseArea { enabled: item.row.claimed; anchors.fill: parent; onClicked: item.row.OnItemButtonClick() }
        }
    }

    popup: screen

    PopupFrame {
        title: Theme.words("invite_friends")
        height: Math.min(root.height - 176, 1880)
        anchors { centerIn: parent; verticalCenterOffset: 20 }
        onClosed: root.screen.Close()

        Item {
            id: next

            // Else all are earned.
            readonly property bool waits: root.screen.loadingGO || root.screen.nextRewardTitleText

            width: parent.width
            height: waits ? 320 : 172

            Niche {
                id: prize

                visible: next.waits
                paint: "gold"
                width: 312
                height: 312
                anchors.left: parent.left
                Reward {
                    reward: root.screen.nextReward
                    words: reward.words ? reward.itemName : ""  // here is room to say that it is a pack
                    width: 184
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 26 }
                    Swell {}
                }
            }
            GameText {
                id: caption

                visible: next.waits
                text: Theme.words("next_reward")
                color: Theme.textOnIvorySoft
                font.pixelSize: 28
                height: 44
                anchors { left: prize.right; leftMargin: 28; top: parent.top }
            }
            GameText {
                text: root.screen.nextRewardTitleText
                color: Theme.textOnIvory
                font.pixelSize: 42
                fontSizeMode: Text.Fit
                minimumPixelSize: 28
                wrapMode: Text.Wrap
                verticalAlignment: Text.AlignTop
                height: 84
                anchors { left: caption.left; right: parent.right; top: caption.bottom }
            }
            Rectangle {  // the code to send
                width: next.waits ? parent.width - 312 - 28 : parent.width
                height: 156
                radius: Theme.radius
                color: Theme.nightRaised
                border { width: Theme.contour; color: Theme.ink }
                anchors { right: parent.right; bottom: parent.bottom; bottomMargin: 8 }

                GameText {
                    text: Theme.words("your_code")
                    color: Theme.textOnNightSoft
                    font.pixelSize: 26
                    height: 48
                    anchors { left: parent.left; leftMargin: 24; top: parent.top; topMargin: 10 }
                }
                GameText {
                    text: root.screen.yourInviteCodeText
                    font.pixelSize: 54
                    fontSizeMode: Text.HorizontalFit
                    minimumPixelSize: 30
                    height: 80
                    anchors {
                        left: parent.left
                        leftMargin: 24
                        right: copy.left
                        rightMargin: 12
                        bottom: parent.bottom
                        bottomMargin: 14
                    }
                }
                IconButton {
                    id: copy

                    visible: !root.screen.tick
                    icon: "copy"
                    anchors { right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }
                    onClicked: root.screen.CopyToClipboard()
                }
                Picture { visible: root.screen.tick; name: "check"; width: 84; height: 84; anchors.centerIn: copy }
            }
        }
        ListView {
            id: list

            clip: true
            spacing: 12
            model: root.screen.rows
            delegate: InviteRow {}
            footer: Item { width: 1; height: 12 }
            anchors {
                left: parent.left
                right: parent.right
                top: next.bottom
                topMargin: 16
                bottom: invite.top
                bottomMargin: 16
            }
        }
        Waiting { visible: root.screen.loadingGO; anchors.centerIn: list }
        GameButton {
            id: invite

            width: parent.width
            height: 148
            anchors.bottom: parent.bottom
            onClicked: root.screen.ShareIntent()
            Row {
                spacing: 20
                anchors { centerIn: parent; verticalCenterOffset: -6 }
                Picture { name: "friends"; width: 92; height: 92; anchors.verticalCenter: parent.verticalCenter }
                GameText {
                    title: true
                    text: Theme.words("invite")
                    font.pixelSize: 56
                    lip: Theme.enamel.turquoise[3]
                    anchors.verticalCenter: parent.verticalCenter
                }
            }
        }
    }
}
