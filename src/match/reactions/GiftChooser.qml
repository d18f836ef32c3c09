import QtQuick
import Ludo

// The gifts on offer, beside the player whom they are for.
Item {
    id: root

    required property LiveReactions reactions
    required property MatchPlayers players
    readonly property SocialInteraction social: reactions.socialInteraction
    readonly property RealtimeGifts gifts: social.realtimeGifts

    MouseArea {  // beside it: another player's gift button moves it there
        anchors.fill: parent
        onClicked: mouse => {
            if (offer.contains(mapToItem(offer, mouse.x, mouse.y))) return
            const place = root.players.giftButtonAt(mouse.x, mouse.y)
            if (place >= 0 && place !== root.gifts.place) root.reactions.OnClick_RealtimeGiftBtn(place)
            else root.social.CloseRealtimeGifts()
        }
    }
    Callout {
        id: offer

        face: root.players.face(root.gifts.place)
        atRight: root.gifts.place > 1
        above: root.gifts.place === 1 || root.gifts.place === 2
        padding: 24
        radius: Theme.radiusLarge

        Column {
            spacing: 20

            Item {  // what the player has, and for whom the gift is
                width: parent.width
                height: 76
                CurrencyPill {
                    visible: root.gifts.header
                    source: root.gifts.coinOrGemImage
                    text: root.gifts.coinOrGemText
                    canAdd: false
                    width: 208
                    anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                }
                GameText {
                    text: Theme.words("gift_to_all")
                    color: Theme.textOnIvory
                    font.pixelSize: 28
                    anchors { right: everybody.left; rightMargin: 16; verticalCenter: parent.verticalCenter }
                }
                Toggle {
                    id: everybody

                    on: root.social.toAll
                    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                    onToggled: root.social.ToggleToALl()
                }
            }
            Grid {
                columns: 3
                spacing: 16
                Repeater { model: root.gifts.gifts; delegate: GiftButton {} }
            }
        }
    }

    component GiftButton: Column {
        id: gift

        required property Gift row

        spacing: 4
        scale: touch.pressed ? 0.92 : 1
        Behavior on scale { NumberAnimation { duration: Theme.pressTime } }
        Niche {
            width: 176
            height: 176
            Picture {
                source: gift.row.icon
                width: 116
                height: 116
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 14 }
            }
            MouseArea {
                id: touch

                anchors { fill: parent; bottomMargin: -52 }
                onClicked: root.social.SelectGifts(gift.row.type)
            }
        }
        Row {  // the price, or how many of them the player holds
            spacing: 8
            anchors.horizontalCenter: parent.horizontalCenter
            Picture {
                source: gift.row.tokenObject ? gift.row.tokenImage : gift.row.coinOrGemImage
                width: 48
                height: 48
            }
            GameText {
                text: gift.row.tokenObject ? gift.row.tokenAmount : gift.row.priceText
                color: Theme.textOnIvory
                font.pixelSize: 32
                anchors.verticalCenter: parent.verticalCenter
            }
        }
    }
}
