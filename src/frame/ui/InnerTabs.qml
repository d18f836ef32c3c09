import QtQuick
import Ludo

// The tabs inside a page: one button a title, the chosen one pressed in. `icons` stand beside the titles, or above
// them where the row is high; `alerts` mark whatever wasn't seen yet.
Row {
    id: root

    property var titles: []
    property var icons: []  // urls
    property var alerts: []  // bools
    property int current: 0
    property int fontSize: 32
    signal picked(int index)

    height: 88
    spacing: Theme.gap

    Repeater {
        model: root.titles
        GameButton {
            id: tab

            required property int index
            required property string modelData
            readonly property url picture: root.icons[index] ?? ""
            readonly property bool high: height >= 140
            readonly property string paint: index === root.current ? "turquoise" : "lapis"

            text: picture != "" ? "" : modelData
            kind: index === root.current ? "primary" : "secondary"
            pressed: index === root.current
            fontSize: root.fontSize
            width: (root.width - (root.titles.length - 1) * root.spacing) / root.titles.length
            height: root.height
            onClicked: root.picked(index)

            Seldom {
                shown: tab.picture != ""
                anchors { centerIn: parent; verticalCenterOffset: tab.pressed ? 4 : -4 }
                Grid {
                    columns: tab.high ? 1 : 2
                    spacing: tab.high ? -8 : 12
                    horizontalItemAlignment: Grid.AlignHCenter
                    verticalItemAlignment: Grid.AlignVCenter
                    Picture { source: tab.picture; width: tab.high ? 84 : 60; height: width }
                    GameText {
                        text: tab.modelData
                        font.pixelSize: tab.high ? 28 : root.fontSize
                        color: "#fffdf4"
                        lip: Theme.enamel[tab.paint][3]
                    }
                }
            }
            Badge {
                visible: (root.alerts[tab.index] ?? false) && tab.index !== root.current
                text: "!"
                anchors { right: parent.right; top: parent.top; margins: -12 }
            }
        }
    }
}
