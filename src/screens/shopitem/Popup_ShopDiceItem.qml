import QtQuick
import Ludo

// A die to look at from all sides.
ShopItemPopup {
    id: root

    required property Popup_ShopDiceItem screen

    item: screen

    DiceShowcase { showcase: root.screen.diceModelShowcase; y: 8 }
    Item {  // sees every finger, and takes none
        parent: root
        anchors.fill: parent
        PointHandler { onActiveChanged: root.screen.diceModelShowcase.isTouched = active }
    }
}
