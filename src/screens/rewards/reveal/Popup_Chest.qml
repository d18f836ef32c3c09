import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_Chest screen

    popup: screen

    ChestReveal { screen: root.screen; chest: 4; anchors.fill: parent }
}
