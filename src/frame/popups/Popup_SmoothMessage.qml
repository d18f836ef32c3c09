import QtQuick
import Ludo

Item {
    id: root

    required property Popup_SmoothMessage screen

    PanelBackground {
        lit: false
        width: Math.min(920, words.implicitWidth + 128)
        height: words.height + 72
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 320 }
        scale: root.screen.opened ? 1 : 0.7
        opacity: root.screen.opened ? 1 : 0
        Behavior on scale { NumberAnimation { duration: Theme.popupTime; easing.type: Easing.OutBack } }
        Behavior on opacity { NumberAnimation { duration: Theme.popupTime / 2 } }

        GameText {
            id: words

            width: parent.width - 128
            text: root.screen.text
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
            anchors.centerIn: parent
        }
    }
}
