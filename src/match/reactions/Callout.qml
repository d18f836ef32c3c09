import QtQuick
import Ludo

// An ivory sheet that points at a player's avatar and lies towards the board.
Item {
    id: root

    required property rect face
    property bool atRight: false  // of the table
    property bool above: false
    property int padding: 28
    property int radius: Theme.radius
    default property alias content: slot.data
    readonly property real reach: 40  // past the middle of the avatar, outwards

    width: slot.childrenRect.width + 2 * padding
    height: slot.childrenRect.height + 2 * padding
    x: atRight ? face.x + face.width / 2 + reach - width : face.x + face.width / 2 - reach
    y: above ? face.y + face.height + 24 : face.y - height - 24
    transformOrigin: above ? (atRight ? Item.TopRight : Item.TopLeft) : (atRight ? Item.BottomRight : Item.BottomLeft)

    component Layer: Item {
        id: body

        property color color
        property real rim: 0
        property real sink: 0

        Rectangle {  // the pointer
            width: 36 + 2 * body.rim
            height: width
            radius: 6
            rotation: 45
            color: body.color
            x: (root.atRight ? root.width - root.reach - 12 : root.reach + 12) - width / 2
            y: (root.above ? 6 : root.height - 6) - height / 2 + body.sink
        }
        Rectangle {
            x: -body.rim
            y: -body.rim
            width: root.width + 2 * body.rim
            height: root.height + 2 * body.rim + body.sink
            radius: root.radius + body.rim
            color: body.color
        }
    }

    Layer { color: Theme.ink; rim: Theme.contour; sink: 6 }
    Layer { color: Theme.ivoryLip; sink: 6 }
    Layer { color: Theme.ivory }
    Item { id: slot; x: root.padding; y: root.padding }
}
