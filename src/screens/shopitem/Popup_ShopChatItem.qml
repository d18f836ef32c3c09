import QtQuick
import Ludo

// The phrases of a pack, as they will be said.
ShopItemPopup {
    id: root

    required property Popup_ShopChatItem screen

    item: screen
    stage: false
    contentHeight: 916

    Grid {
        columns: 2
        spacing: 14
        Repeater {
            model: root.screen.chatItemBtnsList
            Rectangle {
                id: phrase

                required property ChatItemBtn row

                width: 373
                height: 118
                radius: 30
                color: Theme.enamel.turquoise[3]
                border { width: Theme.contour; color: Theme.ink }
                Rectangle {
                    x: 4
                    y: 4
                    width: parent.width - 8
                    height: parent.height - 14
                    radius: 26
                    color: "#12a9ab"
                }
                GameText {
                    text: phrase.row.text
                    color: "#fffdf4"
                    font.pixelSize: 32
                    fontSizeMode: Text.Fit
                    minimumPixelSize: 22
                    wrapMode: Text.Wrap
                    horizontalAlignment: Text.AlignHCenter
                    anchors { fill: parent; margins: 16; bottomMargin: 22 }
                }
            }
        }
    }
}
