import QtQuick
import Ludo

// The next tournament is on its way: the hours run before its gate.
PopupLayer {
    id: root

    required property Popup_CashRewardUpcoming screen
    // The last one comes first in languages that run from the right.
    readonly property var parts: screen.timerText.split(":")

    popup: screen

    PopupFrame {
        title: Theme.words("cash_reward")
        height: 232 + 788
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        BannerFrame { id: banner; source: root.screen.bannerImage; width: 760; height: 318 }
        GameText {
            id: words

            text: Theme.words("starts_in")
            color: Theme.textOnIvory
            font.pixelSize: 42
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            anchors { top: banner.bottom; topMargin: 28 }
        }
        Row {
            id: clock

            spacing: 20
            LayoutMirroring.enabled: false  // a clock reads from the left
            anchors { horizontalCenter: parent.horizontalCenter; top: words.bottom; topMargin: 16 }
            Repeater {
                model: 4
                Enamel {
                    id: tile

                    required property int index

                    paint: index === 3 ? "ruby" : "night"
                    width: 156
                    height: 172
                    GameText {
                        text: root.parts[Theme.rightToLeft ? 3 - tile.index : tile.index] ?? ""
                        font.pixelSize: 84
                        lip: Theme.ink
                        anchors { centerIn: parent; verticalCenterOffset: -2 }
                    }
                }
            }
        }
        GameButton {
            text: Theme.words("how_it_works")
            kind: "secondary"
            fontSize: 40
            width: 560
            height: 124
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            onClicked: root.screen.OpenTutorial()
        }
    }
}
