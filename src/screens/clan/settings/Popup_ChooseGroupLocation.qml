import QtQuick
import Ludo

// Where the clan is at home.
PopupLayer {
    id: root

    required property Popup_ChooseGroupLocation screen

    popup: screen

    PopupFrame {
        title: Theme.words("choose_place")
        width: 1032
        height: Math.min(list.contentHeight + 244, root.height - 320)
        anchors { centerIn: parent; verticalCenterOffset: 16 }
        onClosed: root.screen.Close()

        GridView {
            id: list

            clip: true
            cellWidth: 436
            cellHeight: 124
            anchors { fill: parent; margins: -8; bottomMargin: -24 }
            model: root.screen.rows
            delegate: Item {
                id: row

                required property int index
                required property string modelData

                width: list.cellWidth
                height: list.cellHeight
                Enamel {
                    anchors { fill: parent; margins: 8 }
                    paint: "ivory"
                    glossy: false
                    sunk: touch.pressed
                    GameText {
                        text: row.modelData
                        color: Theme.textOnIvory
                        font.pixelSize: 33
                        scale: Math.min(1, 380 / width)
                        anchors.centerIn: parent
                    }
                }
                MouseArea { id: touch; anchors.fill: parent; onClicked: root.screen.Choose(row.index) }
            }
        }
    }
}
