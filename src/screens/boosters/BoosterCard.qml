import QtQuick
import Ludo

// A booster in a popup: for how long it runs, what it multiplies, and its price; without a price it already runs.
Item {
    id: root

    required property BoostersItemPresenter row
    readonly property string paint: ({ Purchasable: "turquoise", Algorithmic: "violet", GroupMatch: "ruby" })[row.type]

    width: row.purchaseButton ? 368 : 760
    height: row.purchaseButton ? 604 : 500

    component Lines: Row {
        spacing: root.row.spacing
        Repeater {
            model: root.row.boosts
            Multiplier {
                required property BoostedCurrencyItemPresenter row

                icon: row.iconItemImage
                text: row.coefficientText
            }
        }
    }
    Enamel {
        anchors.fill: parent
        paint: root.row.purchaseButton ? "ivory" : root.paint
        radius: Theme.radiusLarge
        glossy: false
        sunk: touch.pressed
    }
    Item {  // on offer
        visible: root.row.purchaseButton
        anchors.fill: parent

        Picture {
            id: back

            source: root.row.iconBoosterBackground
            width: 300
            height: 300
            y: 14
            anchors.horizontalCenter: parent.horizontalCenter
        }
        Picture {
            source: root.row.iconBooster
            width: 196
            height: 196
            anchors { horizontalCenter: back.horizontalCenter; bottom: back.bottom; bottomMargin: 20 }
        }
        Row {
            spacing: 8
            height: 56
            anchors { horizontalCenter: parent.horizontalCenter; top: back.bottom }
            Picture { name: "clock"; width: 44; height: 44; anchors.verticalCenter: parent.verticalCenter }
            GameText {
                text: root.row.durationText
                color: Theme.textOnIvory
                font.pixelSize: 34
                anchors.verticalCenter: parent.verticalCenter
            }
        }
        Lines {
            scale: Math.min(1, 336 / width)
            anchors { horizontalCenter: parent.horizontalCenter; top: back.bottom; topMargin: 56 }
        }
        GameButton {
            text: root.row.price
            fontSize: 34
            width: 328
            height: 100
            pressed: touch.pressed
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 24 }
        }
        MouseArea { id: touch; anchors.fill: parent; onClicked: root.row.OnPurchaseButton() }
    }
    Item {  // running
        visible: !root.row.purchaseButton
        anchors.fill: parent

        Picture { name: "niche-wide-" + root.paint; x: 4; y: 4; width: 752; height: 316 }
        Picture {
            source: root.row.iconBooster
            width: 216
            height: 216
            y: 78
            anchors.horizontalCenter: parent.horizontalCenter
            Swell {}
        }
        Lines {
            anchors {
                horizontalCenter: parent.horizontalCenter
                top: parent.top
                topMargin: root.row.infoText ? 324 : 360
            }
        }
        GameText {
            text: root.row.infoText
            font.pixelSize: 30
            lip: Theme.enamel[root.paint][3]
            width: parent.width - 48
            horizontalAlignment: Text.AlignHCenter
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 22 }
        }
        HelpButton { anchors { right: parent.right; top: parent.top; margins: 20 } onClicked: root.row.OnInfoButton() }
    }
}
