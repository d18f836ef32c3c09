import QtQuick
import Ludo

// Every emblem that a clan can bear.
PopupLayer {
    id: root

    required property Popup_ChooseGroupAvatar screen

    popup: screen

    PopupFrame {
        title: Theme.words("choose_emblem")
        width: 1032
        height: Math.min(wall.contentHeight + 256, root.height - 240)
        anchors { centerIn: parent; verticalCenterOffset: 16 }
        onClosed: root.screen.Close()

        GridView {
            id: wall

            clip: true
            cellWidth: 218
            cellHeight: 230
            topMargin: 4
            width: 4 * cellWidth
            anchors {
                top: parent.top
                bottom: parent.bottom
                topMargin: -12
                bottomMargin: -24
                horizontalCenter: parent.horizontalCenter
            }
            model: root.screen.rows
            delegate: Item {
                id: row

                required property int index
                required property url modelData

                width: wall.cellWidth
                height: wall.cellHeight
                Enamel {
                    anchors { fill: parent; margins: 8 }
                    paint: "lapis"
                    glossy: false
                    radius: Theme.radius + 4
                    sunk: touch.pressed
                    Niche { x: 3; y: 3; width: 188; height: 194; paint: "lapis" }
                    Picture {
                        source: row.modelData
                        width: 128
                        height: 128
                        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 18 }
                    }
                }
                MouseArea { id: touch; anchors.fill: parent; onClicked: root.screen.Choose(row.index) }
            }
        }
    }
}
