import QtQuick
import Ludo

Item {
    id: root

    required property ShopPage screen

    component Stall: Item {
        id: stall

        required property string kind  // coins, gems
        required property string icon
        property alias bundles: tiles.model
        signal picked(ShopUiItem bundle)

        width: 1032
        height: shelves.height + 172

        Rectangle {  // the stall's own wall, between two posts
            anchors { fill: parent; topMargin: 40; leftMargin: 6; rightMargin: 6 }
            radius: 24
            color: "#0d1557"
            border { width: Theme.contour; color: Theme.ink }
        }
        Grid {
            id: shelves

            columns: 3
            columnSpacing: 22
            rowSpacing: 28
            y: 142
            anchors.horizontalCenter: parent.horizontalCenter
            Repeater {
                id: tiles

                BundleTile { onClicked: stall.picked(row) }
            }
        }
        Picture { name: "awning-" + stall.kind; width: 1032; height: 152; y: -22 }
        Enamel {  // the sign
            paint: "night"
            width: label.width + 132
            height: 84
            lip: 8
            anchors.horizontalCenter: parent.horizontalCenter
            y: -6
            Picture {
                name: stall.icon
                width: 64
                height: 64
                anchors { left: parent.left; leftMargin: 18; verticalCenter: parent.verticalCenter }
            }
            GameText {
                id: label

                title: true
                text: Theme.words(stall.kind)
                font.pixelSize: 40
                lip: Theme.ink
                anchors {
                    right: parent.right
                    rightMargin: 28
                    verticalCenter: parent.verticalCenter
                    verticalCenterOffset: -3
                }
            }
        }
    }

    Backdrop { name: "night" }

    Flickable {
        visible: root.screen.offered
        clip: true
        contentHeight: stalls.height + 112
        anchors { fill: parent; topMargin: 120; bottomMargin: 184 }

        Picture { name: "bunting"; width: 1080; height: 76 }
        Column {
            id: stalls

            spacing: 56
            y: 84
            anchors.horizontalCenter: parent.horizontalCenter
            Stall {
                kind: "coins"
                icon: "coin"
                bundles: root.screen.coinsContent
                onPicked: bundle => root.screen.PurchaseButton(bundle)
            }
            Stall {
                kind: "gems"
                icon: "gem"
                bundles: root.screen.gemsContent
                onPicked: bundle => root.screen.PurchaseButton(bundle)
            }
        }
    }
    Item {
        visible: !root.screen.offered
        anchors { fill: parent; topMargin: 120; bottomMargin: 184 }

        Picture {
            id: shutters

            name: "shutters"
            width: 760
            height: 900
            anchors { centerIn: parent; verticalCenterOffset: -60 }
        }
        GameText {
            title: true
            text: Theme.words("shop_soon")
            font.pixelSize: 52
            lip: Theme.ink
            anchors { horizontalCenter: parent.horizontalCenter; top: shutters.bottom; topMargin: 40 }
        }
    }

    BazaarHeader { title: Theme.words("shop"); coins: root.screen.coinAmountText; gems: root.screen.gemAmountText }
    LoadingCover { visible: root.screen.loading }
}
