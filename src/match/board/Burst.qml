import QtQuick
import Ludo

// A ring and stars that fly from a square of the board, and are gone.
Item {
    id: root

    required property real cell
    property int sparks: 10
    property int wait: 0
    property int duration: 620
    property string paint  // of every other spark; none: they all are stars
    property real time: 1

    function play(place: point, color: string) {
        x = (place.x + 1) * cell
        y = (place.y + 0.6) * cell
        paint = color
        burst.restart()
    }

    visible: time > 0 && time < 1
    SequentialAnimation {
        id: burst

        PropertyAction { target: root; property: "time"; value: 0 }
        PauseAnimation { duration: root.wait }
        NumberAnimation { target: root; property: "time"; to: 1; duration: root.duration; easing.type: Easing.OutCubic }
    }

    Rectangle {  // the blow
        readonly property real size: root.cell * 3.4

        width: size
        height: size
        x: -size / 2
        y: -size / 2
        radius: size / 2
        color: "transparent"
        border { width: 14; color: Theme.ivoryRaised }
        scale: 0.2 + 0.8 * root.time
        opacity: 0.9 * (1 - root.time)
    }
    Repeater {
        model: root.sparks
        Item {
            id: spark

            required property int index
            readonly property bool star: index % 2 === 0 || !root.paint
            readonly property real angle: index * 2 * Math.PI / root.sparks + 0.4
            readonly property real reach: root.cell * (index % 2 ? 2.4 : 1.7) * root.time

            x: Math.cos(angle) * reach
            y: Math.sin(angle) * reach + root.cell * 0.9 * root.time * root.time
            rotation: 220 * root.time
            scale: 1.3 - root.time
            opacity: Math.min(1, 4 * (1 - root.time))
            Picture { visible: spark.star; name: "star"; width: 46; height: 46; x: -23; y: -23 }
            Rectangle {
                visible: !spark.star
                width: 26
                height: 26
                x: -13
                y: -13
                radius: 8
                color: root.paint ? Theme.enamel[root.paint][1] : "white"
                border { width: Theme.contour; color: Theme.ink }
            }
        }
    }
}
