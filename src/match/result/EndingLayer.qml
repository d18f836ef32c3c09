import QtQuick
import Ludo

// One layer of the picture that ends a match. It lies where it was cut from the stage of 1080 x 900, and moves by
// `lift`, `swell` (around its feet) and `rotation`.
Picture {
    id: root

    required property string part
    property real lift: 0
    property real swell: 1

    source: "qrc:/assets/pictures/scenes/" + part + ".svg"
    transform: [
        Scale { origin { x: root.width / 2; y: root.height } xScale: 2 - root.swell; yScale: root.swell },
        Translate { y: -root.lift }
    ]
}
