import QtQuick
import Ludo

// The four pieces of a set, as they stand on the board.
ShopItemPopup {
    id: root

    required property Popup_ShopPieceItem screen

    item: screen

    Repeater {
        model: root.screen.pieceImageList
        Picture {
            id: piece

            required property int index
            required property url modelData
            readonly property bool front: index === 1 || index === 2

            source: modelData
            width: front ? 268 : 228
            height: width
            x: [96, 190, 330, 452][index]
            y: front ? 346 : 214
            z: front ? 1 : 0
            transformOrigin: Item.Bottom
            SequentialAnimation on scale {  // one after another they hop up
                PauseAnimation { duration: 120 * piece.index }
                NumberAnimation { from: 0; to: 1; duration: 360; easing.type: Easing.OutBack }
            }
        }
    }
}
