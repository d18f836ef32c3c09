import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_DynamicShopOffer screen

    popup: screen

    PopupFrame {
        title: root.screen.bundleNameText
        height: 232 + 640 + 176
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        Picture { name: "niche-hall-violet"; width: 760; height: 640 }
        Picture {
            source: root.screen.bundleImage
            width: 400
            height: 400
            transformOrigin: Item.Bottom
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 172 }
            NumberAnimation on scale { from: 0; to: 1; duration: 460; easing.type: Easing.OutBack }
        }
        GameText {  // on the ledge
            text: root.screen.amountText
            color: Theme.textOnIvory
            font.pixelSize: 56
            anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.top; verticalCenterOffset: 588 }
        }
        GameButton {
            text: root.screen.buyPriceText
            fontSize: 54
            width: 600
            height: 136
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            onClicked: root.screen.BuyButton()
        }
    }
    LoadingCover { visible: root.screen.loading }
}
