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
        height: Math.min(list.height + 260, root.height - 320)
        anchors { centerIn: parent; verticalCenterOffset: 16 }
        onClosed: root.screen.Close()

        Flickable {
            clip: true
            contentHeight: list.height + 16
            anchors { fill: parent; bottomMargin: -24 }
            Grid {
                id: list

                columns: 2
                spacing: 16
                Repeater {
                    model: root.screen.rows
                    Item {
                        id: row

                        required property int index
                        required property string modelData

                        width: 420
                        height: 108
                        Enamel {
                            anchors.fill: parent
                            paint: "ivory"
                            glossy: false
                            sunk: touch.pressed
                            GameText { text: row.modelData; color: Theme.textOnIvory; font.pixelSize: 33; fontSizeMode: Text.HorizontalFit; minimumPixelSize: 20; width: parent.width - 40; height: parent.height; horizontalAlignment: Text.AlignHCenter; anchors.horizontalCenter: parent.horizontalCenter }
                        }
                        MouseArea { id: touch; anchors.fill: parent; onClicked: root.screen.Choose(row.index) }
                    }
                }
            }
        }
    }
}
