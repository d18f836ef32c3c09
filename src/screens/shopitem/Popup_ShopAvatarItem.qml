import QtQuick
import Ludo

// A face to wear.
ShopItemPopup {
    id: root

    required property Popup_ShopAvatarItem screen

    item: screen

    Picture {
        source: root.screen.avatarImage
        width: 432
        height: 432
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 120 }
    }
}
