import QtQuick
import Ludo

// The header of a list that opens and closes under it.
Column {
    id: root

    property string title
    property string nothingToShow  // stands in an empty list
    property bool isViewMore: false
    default property alias rows: list.data

    width: 760

    Enamel {
        width: parent.width
        height: 96
        paint: root.isViewMore ? "lapis" : "night"
        sunk: touch.pressed

        GameText {
            text: root.title
            lip: Theme.ink
            anchors { left: parent.left; leftMargin: 32; right: arrow.left; verticalCenter: parent.verticalCenter }
        }
        Picture {
            id: arrow

            name: "back"
            width: 48
            height: 48
            rotation: (Theme.rightToLeft ? 0 : 180) + (root.isViewMore ? Theme.rightToLeft ? -90 : 90 : 0)
            anchors { right: parent.right; rightMargin: 32; verticalCenter: parent.verticalCenter }
            Behavior on rotation { NumberAnimation { duration: 100; easing.type: Easing.InOutQuad } }
        }
        MouseArea { id: touch; anchors.fill: parent; onClicked: root.isViewMore = !root.isViewMore }
    }
    Item {
        width: parent.width
        height: root.isViewMore ? Math.max(list.height, nothing.height) + 2 * Theme.gap : 0
        clip: true
        Behavior on height { NumberAnimation { duration: 100 } }

        Column { id: list; y: Theme.gap; width: parent.width; spacing: Theme.gap }
        GameText {
            id: nothing

            visible: list.height === 0
            text: root.nothingToShow
            color: Theme.textOnNightSoft
            anchors { top: parent.top; topMargin: Theme.gap; horizontalCenter: parent.horizontalCenter }
        }
    }
}
