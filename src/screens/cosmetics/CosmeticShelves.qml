import QtQuick
import Ludo

// The pages of a collection, one of them in sight. Each is made when it is first seen, and keeps its place.
Item {
    id: root

    required property var pages
    property int current: 0
    property real cardScale: 1

    Repeater {
        model: root.pages
        Seldom {
            id: slot

            required property CosmeticPage row
            required property int index

            shown: index === root.current
            anchors.fill: parent
            Item {
                GridView {
                    id: grid

                    clip: true
                    topMargin: 20
                    bottomMargin: 24
                    cellWidth: 352 * root.cardScale
                    cellHeight: 532 * root.cardScale
                    model: slot.row.comingSoonText ? null : slot.row.cards
                    anchors.fill: parent
                    delegate: Item {
                        id: cell

                        required property CosmeticItem row

                        width: grid.cellWidth
                        height: grid.cellHeight
                        CosmeticCard {
                            modelData: cell.row
                            scale: root.cardScale
                            anchors.centerIn: parent
                            onClicked: cell.row.OpenShopItem()
                        }
                    }
                }
                Waiting { visible: slot.row.loading }
                EmptyNote { visible: text; text: slot.row.comingSoonText; sticker: "2_02" }
            }
        }
    }
}
