import QtQuick
import Ludo

// A gift thrown from one avatar to another, and what it does there.
Item {
    id: root

    required property GiftFlight row
    required property rect from
    required property rect to
    readonly property real height01: Math.sin(Math.PI * row.way)  // above the table

    x: from.x + from.width / 2 + (to.x - from.x) * row.way
    y: from.y + from.height / 2 + (to.y - from.y) * row.way

    Picture {
        name: "shadow"
        visible: thing.visible
        width: 128
        height: 112
        x: -64
        y: -30
        opacity: 0.6 - 0.4 * root.height01
    }
    Picture {
        id: thing

        visible: root.row.way < 1
        source: root.row.icon
        width: 144
        height: 144
        x: -72
        y: -72 - 150 * root.height01
        scale: 0.8 + 0.5 * root.height01
        rotation: root.row.spins
            ? 720 * root.row.way * (root.to.x < root.from.x ? -1 : 1)
            : 14 * Math.sin(6 * Math.PI * root.row.way)
    }
    Repeater {
        model: root.row.hitPictures
        Picture {
            required property int index
            required property url modelData
            readonly property real moment: root.row.hit * 5 - index  // the last one stays twice as long

            source: modelData
            visible: root.row.way >= 1 && moment >= 0 && (moment < 1 || index === 3)
            width: 272
            height: 272
            x: -136
            y: -136
            scale: 0.86 + 0.14 * Math.min(1, moment * 2)
            opacity: index === 3 ? Math.min(1, 2 * (2 - moment)) : 1
        }
    }
}
