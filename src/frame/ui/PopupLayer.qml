import QtQuick
import Ludo

// Every popup's ground: it dims what lies beneath and takes its presses, and lets the content spring in.
Item {
    id: root

    property Popup popup
    property bool dims: true
    readonly property bool opened: (popup?.opened ?? false) && !popup.covered
    default property alias content: slot.data

    anchors.fill: parent

    Rectangle {
        anchors.fill: parent
        color: Theme.dim
        opacity: root.dims && root.opened ? 1 : 0
        Behavior on opacity { NumberAnimation { duration: Theme.popupTime } }
    }
    MouseArea { anchors.fill: parent; hoverEnabled: true; onWheel: {} }
    Item {
        id: slot

        anchors.fill: parent
        scale: root.opened ? 1 : 0.82
        opacity: root.opened ? 1 : 0
        Behavior on scale {
            NumberAnimation { duration: Theme.popupTime; easing.type: Easing.OutBack; easing.overshoot: 1.4 }
        }
        Behavior on opacity { NumberAnimation { duration: Theme.popupTime / 2 } }
    }
}
