import QtQuick
import Ludo

// The rolled values that the touched piece can use, on one body in the colour of the player.
Item {
    id: root

    required property TooltipManager chooser
    required property real cell
    readonly property var tones: Theme.enamel[Theme.seats[chooser.color]]
    readonly property real step: 104
    readonly property point pointer: {  // on the edge that faces the piece
        const angle = chooser.pointerTurn * Math.PI / 180
        return chooser.pointerTurn % 180 === 0
            ? Qt.point(-Math.cos(angle) * chooser.columns * step / 2, chooser.rows % 2 ? 0 : -step / 2)
            : Qt.point((chooser.target.x - chooser.position.x) * cell, Math.sin(angle) * chooser.rows * step / 2)
    }

    // One layer of the body: it keeps only those round corners that lie at its edge.
    component Layer: Item {
        id: body

        property color color
        property real rim: 0
        property real sink: 0

        Rectangle {  // its pointer
            x: root.pointer.x - width / 2
            y: root.pointer.y - height / 2 + body.sink
            width: 40 + 2 * body.rim
            height: width
            radius: 6
            rotation: 45
            color: body.color
        }
        Repeater {
            model: root.chooser.items
            Rectangle {
                id: plate

                required property TooltipItem row

                x: root.itemX(row) - body.rim
                y: root.itemY(row) - body.rim
                width: root.step + 2 * body.rim
                height: root.step + 2 * body.rim + body.sink
                radius: 24 + body.rim
                color: body.color
                Repeater {
                    model: 4  // top left, top right, bottom left, bottom right
                    Rectangle {
                        required property int index
                        readonly property bool atRight: index % 2 === 1
                        readonly property bool atBottom: index > 1

                        visible: !plate.row.isEdge(
                            atRight !== root.chooser.mirrored,
                            atBottom !== root.chooser.upsideDown)
                        x: atRight ? parent.width - width : 0
                        y: atBottom ? parent.height - height : 0
                        width: plate.radius
                        height: width
                        color: body.color
                    }
                }
            }
        }
    }

    function itemX(item: TooltipItem): real {
        return (item.column - (chooser.columns - 1) / 2) * (chooser.mirrored ? -step : step) - step / 2
    }
    function itemY(item: TooltipItem): real {
        return (item.row - (chooser.rows - 1) / 2) * (chooser.upsideDown ? -step : step) - step / 2
    }

    visible: chooser.open
    x: (chooser.position.x + 1) * cell
    y: (chooser.position.y + 1) * cell
    scale: chooser.size.scale

    Layer { color: Theme.ink; rim: Theme.contour; sink: 8 }
    Layer { color: root.tones[3]; sink: 8 }
    Layer { color: root.tones[1] }
    MouseArea {  // nothing below the chooser is touched through it
        width: root.chooser.columns * root.step
        height: root.chooser.rows * root.step
        x: -width / 2
        y: -height / 2
    }
    Repeater {
        model: root.chooser.items
        Picture {
            required property TooltipItem row

            name: "die-" + row.diceValue
            width: 84
            height: 84
            x: root.itemX(row) + 10
            y: root.itemY(row) + 10
            scale: row.interactable ? 1 : 0.9
            MouseArea {
                anchors { fill: parent; margins: -10 }
                onPressed: parent.row.Click()
            }
        }
    }
}
