import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_Reward screen

    popup: screen

    ChestReveal { screen: root.screen; chest: 3; anchors.fill: parent }
}
