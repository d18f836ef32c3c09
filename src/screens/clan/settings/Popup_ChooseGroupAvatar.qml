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
        height: Math.min(wall.height + 260, root.height - 240)
        anchors { centerIn: parent; verticalCenterOffset: 16 }
        onClosed: root.screen.Close()

        Flickable {
            clip: true
            contentHeight: wall.height + 16
            anchors { fill: parent; margins: -12; bottomMargin: -24 }
            Grid {
                id: wall

                columns: 4
                spacing: 16
                y: 12
                anchors.horizontalCenter: parent.horizontalCenter
                Repeater {
                    model: root.screen.rows
                    Item {
                        id: row

                        required property int index
                        required property url modelData

                        width: 202
                        height: 214
                        Enamel {
                            anchors.fill: parent
                            paint: "lapis"
                            glossy: false
                            radius: Theme.radius + 4
                            sunk: touch.pressed
                            Niche { x: 3; y: 3; width: 188; height: 194; paint: "lapis" }
                            Picture { source: row.modelData; width: 128; height: 128; anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 18 } }
                        }
                        MouseArea { id: touch; anchors.fill: parent; onClicked: root.screen.Choose(row.index) }
                    }
                }
            }
        }
    }
}
