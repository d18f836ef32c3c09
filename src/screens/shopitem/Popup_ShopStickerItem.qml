import QtQuick
import Ludo

// The ten stickers of a pack.
ShopItemPopup {
    id: root

    required property Popup_ShopStickerItem screen

    item: screen
    stage: false
    contentHeight: 900

    Rectangle {
        width: 760
        height: 900
        radius: Theme.radius
        color: "#f7e0b4"
        border { width: 3; color: "#e3bd7c" }
        Repeater {  // a large one above, the rest in three columns
            model: root.screen.stickerImagesList
            Picture {
                id: sticker

                required property int index
                required property url modelData
                readonly property bool first: index === 0
                readonly property int column: first ? 1 : Theme.rightToLeft ? 2 - (index - 1) % 3 : (index - 1) % 3

                source: modelData
                width: first ? 240 : 200
                height: width
                x: 136 + 244 * column - width / 2
                y: first ? 8 : 257 + 214 * Math.floor((index - 1) / 3)
                SequentialAnimation on opacity {
                    PropertyAction { value: 0 }
                    PauseAnimation { duration: 30 * sticker.index }
                    NumberAnimation { to: 1; duration: 500 }
                }
            }
        }
    }
}
