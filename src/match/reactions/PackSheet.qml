import QtQuick
import Ludo

// A picker that rises from the lower edge: a tab for each pack, and below it what the pack holds.
Item {
    id: root

    required property PackPanel packs
    required property Component item
    property int columns: 3

    visible: packs.size.scale > 0

    MouseArea { anchors.fill: parent; onClicked: root.packs.Close() }  // beside it
    PanelBackground {
        lit: false
        width: 1064
        height: content.height + 72
        scale: root.packs.size.scale
        transformOrigin: Item.Bottom
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 8 }

        MouseArea { anchors.fill: parent }
        Column {
            id: content

            spacing: 20
            anchors.centerIn: parent
            Row {
                spacing: 12
                anchors.horizontalCenter: parent.horizontalCenter
                Repeater {
                    id: tabs

                    model: root.packs.pages
                    Enamel {
                        id: tab

                        required property PackPage row
                        required property int index
                        readonly property bool chosen: index === root.packs.currentTab

                        paint: chosen ? "turquoise" : "lapis"
                        sunk: chosen
                        width: (996 - 12 * (tabs.count - 1)) / tabs.count
                        height: 104
                        Picture {
                            visible: tab.row.tabIcon != ""
                            source: tab.row.tabIcon
                            width: 80
                            height: 80
                            anchors.centerIn: parent
                        }
                        GameText {
                            text: tab.row.tabText
                            font.pixelSize: 32
                            lip: tab.tones[3]
                            width: Math.min(implicitWidth, parent.width - 24)
                            anchors.centerIn: parent
                        }
                        Picture {
                            visible: tab.row.lockGo
                            name: "lock"
                            width: 40
                            height: 40
                            anchors { right: parent.right; top: parent.top; margins: -6 }
                        }
                        MouseArea { anchors.fill: parent; onClicked: root.packs.TabButton(tab.index) }
                    }
                }
            }
            Item {
                width: 996
                height: pages.height
                anchors.horizontalCenter: parent.horizontalCenter
                Item {
                    id: pages

                    width: parent.width
                    height: childrenRect.height
                    Repeater {
                        model: root.packs.pages
                        Item {
                            id: page

                            required property PackPage row
                            required property int index

                            visible: index === root.packs.currentTab
                            width: 996
                            height: grid.height
                            Grid {
                                id: grid

                                columns: root.columns
                                spacing: 12
                                opacity: page.row.lockGo ? 0.25 : 1
                                enabled: !page.row.lockGo
                                anchors.horizontalCenter: parent.horizontalCenter
                                Repeater { model: page.row.items; delegate: root.item }
                            }
                            Column {
                                visible: page.row.lockGo
                                spacing: 16
                                anchors.centerIn: parent
                                Picture {
                                    name: "lock"
                                    width: 136
                                    height: 136
                                    anchors.horizontalCenter: parent.horizontalCenter
                                }
                                GameButton {
                                    visible: page.row.priceText
                                    text: page.row.priceText
                                    icon: page.row.priceIcon
                                    width: 320
                                    anchors.horizontalCenter: parent.horizontalCenter
                                    onClicked: page.row.PriceButton()
                                }
                            }
                        }
                    }
                }
            }
        }
    }
}
