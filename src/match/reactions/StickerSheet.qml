import QtQuick
import Ludo

// The stickers to choose from.
PackSheet {
    columns: 5
    item: Picture {
        id: picture

        required property StickerItemBtn row

        source: row.image
        width: 188
        height: 188
        scale: press.pressed ? 0.88 : 1
        Behavior on scale { NumberAnimation { duration: Theme.pressTime } }
        MouseArea { id: press; anchors.fill: parent; onClicked: picture.row.OnClick() }
    }
}
