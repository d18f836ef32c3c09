import QtQuick
import Ludo

// The values that were rolled and are still to be played, the oldest at the left in every language.
Item {
    id: root

    required property CacheDiceManager row
    property real size: 104
    readonly property real step: size * (1 + row.spacing)

    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true
    width: size + Math.max(0, row.count - 1) * step
    height: size
    Behavior on width { NumberAnimation { duration: 300; easing.type: Easing.OutCubic } }

    Repeater {
        model: root.row.dice
        Picture {
            id: die

            required property CacheData row

            name: row.red ? "die-6-red" : "die-" + row.diceValue
            width: root.size
            height: root.size
            x: row.position * root.step
            transform: Translate { id: arrival }

            SequentialAnimation on scale {
                running: die.row.pulsing
                loops: Animation.Infinite
                onStopped: die.scale = 1
                NumberAnimation { to: 1.25; duration: 350; easing.type: Easing.InOutSine }
                NumberAnimation { to: 1; duration: 350; easing.type: Easing.InOutSine }
            }
            ParallelAnimation {  // it drops into the row
                running: true
                NumberAnimation { target: die; property: "opacity"; from: 0; to: 1; duration: 120 }
                NumberAnimation { target: arrival; property: "y"; from: -root.size * 0.6; to: 0; duration: 320; easing.type: Easing.OutBack }
            }
            ParallelAnimation {
                running: die.row.out
                NumberAnimation { target: die; property: "opacity"; to: 0; duration: 300; easing.type: Easing.InQuad }
                NumberAnimation { target: arrival; property: "y"; to: -root.size * 0.7; duration: 300; easing.type: Easing.InBack }
            }
        }
    }
}
