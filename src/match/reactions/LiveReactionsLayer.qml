import QtQuick
import Ludo

// What players say to each other and throw, above the table, and the buttons and pickers for it.
Item {
    id: root

    required property LiveReactions reactions
    required property MatchPlayers players
    readonly property SocialInteraction social: reactions.socialInteraction

    component ReactionBubble: Callout {
        required property ReactionPopup row

        face: root.players.face(row.place)
        atRight: row.mirroredX
        above: row.mirroredY
        scale: row.scale
    }
    component BarButton: IconButton {
        paint: "night"
        width: 120
        height: 128
        y: root.players.board.y + root.players.board.height + 348
    }

    BarButton { visible: root.social.buttonChatpack; icon: "chat"; x: 24; onClicked: root.social.OpenChatPackButton() }
    BarButton {
        visible: root.social.buttonSticker
        icon: "smile"
        x: 936
        onClicked: root.social.OpenStickerPackButton()
    }

    Repeater {
        model: root.social.chatPacks.popups
        ReactionBubble {
            id: phrase

            padding: 24
            GameText {
                readonly property real widest: 440

                text: (phrase.row as ChatPopup).chatText
                width: Math.min(widest, implicitWidth)
                color: Theme.textOnIvory
                font.pixelSize: 38
                wrapMode: Text.Wrap
                elide: Text.ElideNone
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }
    Repeater {
        model: root.social.stickerPacksManager.popups
        ReactionBubble {
            id: sticker

            padding: 16
            radius: 56
            StickerPicture {
                source: (sticker.row as StickerPopup).stickerImage
                isAnimated: (sticker.row as StickerPopup).isAnimated
                width: 208
                height: 208
            }
        }
    }
    Repeater {
        model: root.social.realtimeGifts.flights
        FlyingGift { from: root.players.face(row.sender); to: root.players.face(row.receiver) }
    }

    Seldom {
        shown: root.social.realtimeGifts.giftsGO
        anchors.fill: parent
        GiftChooser { reactions: root.reactions; players: root.players }
    }
    Seldom {
        shown: root.social.chatPacks.size.scale > 0
        anchors.fill: parent

        PackSheet {
            packs: root.social.chatPacks
            columns: 3
            item: Enamel {
                id: words

                required property ChatItemBtn row

                paint: "ivory"
                glossy: false
                lip: 8
                radius: 24
                width: 324
                height: 104
                sunk: tap.pressed
                GameText {
                    text: words.row.text
                    color: Theme.textOnIvory
                    font.pixelSize: 30
                    width: parent.width - 24
                    anchors.centerIn: parent
                    wrapMode: Text.Wrap
                    elide: Text.ElideNone
                    horizontalAlignment: Text.AlignHCenter
                }
                TapHandler { id: tap; onTapped: words.row.OnClick() }
            }
        }
    }
    Seldom {
        shown: root.social.stickerPacksManager.size.scale > 0
        anchors.fill: parent
        StickerSheet { packs: root.social.stickerPacksManager }
    }
}
