import QtQuick
import Ludo

// The tabs inside a page: one button a title, the chosen one pressed in.
Row {
    id: root

    property var titles: []
    property int current: 0
    signal picked(int index)

    spacing: Theme.gap

    Repeater {
        model: root.titles
        GameButton {
            required property int index
            required property string modelData

            text: modelData
            kind: index === root.current ? "primary" : "secondary"
            pressed: index === root.current
            fontSize: 32
            width: (root.width - (root.titles.length - 1) * root.spacing) / root.titles.length
            height: 88
            onClicked: root.picked(index)
        }
    }
}
