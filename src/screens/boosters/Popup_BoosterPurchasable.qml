import QtQuick
import Ludo

// Boosters on offer: the longer, the finer the hourglass.
PopupLayer {
    id: root

    required property Popup_BoosterPurchasable screen

    popup: screen

    PopupFrame {
        title: Theme.text("Commen", "time_booster")
        height: 232 + body.height
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        Column {
            id: body

            width: parent.width
            spacing: 20

            Row {
                spacing: 16
                height: 72
                anchors.horizontalCenter: parent.horizontalCenter
                GameText {
                    text: Theme.words("which_booster")
                    color: Theme.textOnIvory
                    font.pixelSize: 38
                    anchors.verticalCenter: parent.verticalCenter
                }
                HelpButton {
                    size: 64
                    anchors.verticalCenter: parent.verticalCenter
                    onClicked: root.screen.OnClickInfoButton()
                }
            }
            Grid {
                columns: 2
                spacing: 24
                anchors.horizontalCenter: parent.horizontalCenter
                Repeater {
                    id: cards

                    model: root.screen.boosters
                    BoosterCard {
                        id: card

                        required property int index
                        readonly property bool alone: index % 2 === 0 && index === cards.count - 1  // in the last row

                        transform: Translate { x: card.alone ? (Theme.rightToLeft ? -196 : 196) : 0 }
                    }
                }
            }
        }
    }
    LoadingCover { visible: root.screen.loadingObject }  // while the shop is asked
}
