import QtQuick
import Ludo

// A column that scrolls once it would grow higher than `most`; a mark at its side shows where.
Flickable {
    id: root

    required property real most
    property alias spacing: column.spacing
    default property alias content: column.data

    width: parent.width
    height: Math.min(column.height, most)
    contentHeight: column.height
    interactive: contentHeight > height
    clip: interactive
    boundsBehavior: Flickable.StopAtBounds

    Column { id: column; width: root.width }
    Rectangle {
        parent: root
        visible: root.interactive
        width: 8
        height: root.height * root.visibleArea.heightRatio
        y: root.height * root.visibleArea.yPosition
        radius: 4
        color: Theme.ivoryLip
        anchors.right: parent.right
    }
}
