import QtQuick
import Ludo

// Packs in a chain: the first is taken, the rest move up, the next lock opens.
PopupLayer {
    id: root

    required property Popup_RollingOffer screen
    // The chain winds: along the first row, down, back along the second, down, along the third.
    function column(slot: int): int { return [0, 1, 1, 0, 0, 1][slot] }
    function shelf(slot: int): int { return Math.floor(slot / 2) }
    function place(slot: int): real { return (column(slot) === 1) !== Theme.rightToLeft ? 396 : 0 }

    popup: screen

    PopupFrame {
        title: Theme.words(root.screen.isRollingOffer ? "rolling_offer" : "welcome_offer")
        height: 216 + chain.y + chain.height
        anchors { centerIn: parent; verticalCenterOffset: 16 }
        onClosed: root.screen.Close()

        BannerFrame {
            id: banner

            source: root.screen.banerSprite != ""
                ? root.screen.banerSprite
                : Theme.picture(root.screen.isRollingOffer ? "banner-packs" : "banner-welcome")
            width: 760
            height: 238
        }
        TimeLeft {
            text: root.screen.timerText
            anchors {
                horizontalCenter: banner.horizontalCenter
                verticalCenter: banner.bottom
                verticalCenterOffset: -6
            }
        }
        GameText {
            id: words

            text: root.screen.isRollingOffer ? root.screen.description : Theme.words("welcome_offer_text")
            color: Theme.textOnIvory
            font.pixelSize: 32
            width: parent.width
            wrapMode: Text.Wrap
            maximumLineCount: 2
            horizontalAlignment: Text.AlignHCenter
            anchors { top: banner.bottom; topMargin: 32 }
        }
        Item {
            id: chain

            property int most: 1  // packs that were left when it opened: nothing moves under the player's finger

            width: 760
            height: Math.ceil(most / 2) * 352 - 42
            anchors { top: words.bottom; topMargin: 24 }

            Repeater {
                model: root.screen.activePackTemplates
                onCountChanged: chain.most = Math.max(chain.most, count)
                OfferPack {
                    wall: root.screen.isRollingOffer ? "violet" : "turquoise"
                    background: root.screen.packsBackGround
                    x: root.place(row.slot)
                    y: root.shelf(row.slot) * 352
                    onClicked: root.screen.Tap(row)
                    Behavior on x { NumberAnimation { duration: 350; easing.type: Easing.InOutQuad } }
                    Behavior on y { NumberAnimation { duration: 350; easing.type: Easing.InOutQuad } }
                }
            }
            Repeater {
                model: 5
                Picture {
                    id: arrow

                    required property int index
                    readonly property bool down: index % 2 === 1
                    readonly property bool shown: index < root.screen.arrows
                    readonly property real heading: down ? 90 : (index === 2) !== Theme.rightToLeft ? 180 : 0

                    name: "follow"
                    width: 84
                    height: 84
                    x: down ? root.place(index) + 140 : 338
                    y: down ? root.shelf(index) * 352 + 288 : root.shelf(index) * 352 + 108
                    z: 3
                    rotation: heading
                    scale: 0
                    states: State {
                        name: "shown"
                        when: arrow.shown
                        PropertyChanges { arrow { scale: 1; rotation: arrow.heading + 360 } }
                    }
                    transitions: Transition {
                        NumberAnimation { properties: "scale,rotation"; duration: 600; easing.type: Easing.OutCubic }
                    }
                }
            }
        }
    }
}
