import QtQuick
import Ludo

// The offer of these days: everything in it stands in one lit gate, over one button.
PopupLayer {
    id: root

    required property Popup_SpecialOffer screen

    popup: screen

    Item {
        width: 984
        height: 1312
        anchors { centerIn: parent; verticalCenterOffset: -16 }

        Picture { source: root.screen.backgroundImage; anchors.fill: parent }
        Item {  // full rows first, the last one in the middle; they stand on the sill
            id: gate

            readonly property int columns: root.screen.columns
            readonly property int shelves: Math.ceil(things.count / columns)

            width: parent.width
            height: 936 - (things.count > 2 ? 0 : 60)
            Repeater {
                id: things

                model: root.screen.items
                SpecialOfferItem {
                    required property int index
                    readonly property int shelf: Math.floor(index / gate.columns)
                    readonly property int together: Math.min(gate.columns, things.count - shelf * gate.columns)
                    readonly property int turn: index % gate.columns
                    readonly property int place: Theme.rightToLeft ? together - 1 - turn : turn

                    after: index
                    size: root.screen.itemScale * 1.06
                    x: gate.width / 2 + (place - together / 2) * width
                    y: gate.height - (gate.shelves - shelf) * height
                }
            }
        }
        PointsBadge {  // on the sill, clear of the names above it
            text: root.screen.crcAmountText
            height: 60
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 950 }
            SequentialAnimation on scale {
                PauseAnimation { duration: 700 }
                NumberAnimation { from: 0; to: 1; duration: 300; easing.type: Easing.InOutBack }
            }
        }
        GameText {
            text: root.screen.descriptionText
            font.pixelSize: 34
            lip: Theme.ink
            horizontalAlignment: Text.AlignHCenter
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 24
            width: 880
            anchors {
                horizontalCenter: parent.horizontalCenter
                verticalCenter: parent.top
                verticalCenterOffset: 1044
            }
        }
        TitlePlate {
            text: root.screen.titleText
            width: 760
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: -84 }
        }
        TimeLeft {
            text: root.screen.timerText
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 1088 }
        }
        GameButton {
            text: root.screen.buyPriceText
            fontSize: 60
            width: 680
            height: 156
            anchors {
                horizontalCenter: parent.horizontalCenter
                verticalCenter: parent.bottom
                verticalCenterOffset: -44
            }
            onClicked: root.screen.BuyButton()
            Swell { by: 0.05 }
        }
        Picture {
            visible: root.screen.badgeImage != ""
            source: root.screen.badgeImage
            width: 240
            height: 240
            rotation: Theme.rightToLeft ? 10 : -10
            anchors { left: parent.left; leftMargin: -20; top: parent.top; topMargin: 84 }
            GameText {
                text: root.screen.discountText
                font.pixelSize: 34
                lip: Theme.ink
                wrapMode: Text.Wrap
                width: 128
                horizontalAlignment: Text.AlignHCenter
                anchors { centerIn: parent; verticalCenterOffset: -24 }
            }
        }
        IconButton {
            icon: "close"
            paint: "ruby"
            anchors { right: parent.right; rightMargin: -8; top: parent.top; topMargin: -24 }
            onClicked: root.screen.Close()
        }
    }
    LoadingCover { visible: root.screen.loading }
}
