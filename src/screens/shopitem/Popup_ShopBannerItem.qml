import QtQuick
import Ludo

// A banner, as wide as it will stand behind the player's name.
ShopItemPopup {
    id: root

    required property Popup_ShopBannerItem screen

    item: screen

    Picture {
        source: root.screen.bannerImage
        width: 720
        height: 240
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 252 }
    }
}
