import QtQuick
import Ludo

// Beside a touched message: who wrote it, and what can be done.
Item {
    id: root

    required property GroupChatMessageTooltip tooltip
    property real upper  // of the message
    property real lower
    required property real floor  // below it lie buttons

    width: 560
    height: 224
    y: Math.max(0, lower + height - 28 < floor ? lower - 28 : Math.min(upper + 28, floor) - height)
    scale: tooltip.opened ? 1 : 0
    visible: scale > 0
    Behavior on scale { NumberAnimation { duration: root.tooltip.opened ? 150 : 50 } }

    Seldom {
        shown: root.visible
        anchors.fill: parent
        Item {
            Enamel { anchors.fill: parent; paint: "lapis"; radius: Theme.radiusLarge; glossy: false }
            MouseArea { anchors.fill: parent }
            GameText {
                text: root.tooltip.playerNameText
                font.pixelSize: 34
                lip: Theme.enamel.lapis[3]
                width: parent.width - 48
                horizontalAlignment: Text.AlignHCenter
                y: 12
                anchors.horizontalCenter: parent.horizontalCenter
            }
            Row {
                spacing: 16
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 28 }
                GameButton {
                    text: Theme.words("see_profile")
                    fontSize: 32
                    width: 264
                    height: 104
                    onClicked: root.tooltip.ProfileInspectButton()
                }
                GameButton {
                    text: Theme.words("report")
                    kind: "danger"
                    fontSize: 32
                    width: 216
                    height: 104
                    onClicked: root.tooltip.ReportButton()
                }
            }
        }
    }
}
