import QtQuick
import Ludo

// A frame, tried on round the player's own face.
ShopItemPopup {
    id: root

    required property Popup_ShopFrameItem screen

    item: screen

    Picture { source: root.screen.avatarImage; width: 356; height: 356; anchors.centerIn: frame }
    Picture {
        id: frame

        source: root.screen.frameImage
        width: 444
        height: 444
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 116 }
    }
}
