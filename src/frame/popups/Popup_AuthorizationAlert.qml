import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_AuthorizationAlert screen
    readonly property bool banned: screen.kind === Popup_AuthorizationAlert.Banned
    readonly property bool warned: screen.kind === Popup_AuthorizationAlert.Warning

    popup: screen

    PopupFrame {
        title: root.screen.messageTitle
        closable: false
        height: 232 + body.height
        anchors.centerIn: parent

        Column {
            id: body

            width: parent.width
            spacing: 36

            Picture {
                name: root.banned ? "lock" : "bell"
                width: 200
                height: 200
                anchors.horizontalCenter: parent.horizontalCenter
            }
            GameText {
                width: parent.width
                text: Theme.words(root.warned ? "warning_message" : root.banned ? "ban_message" : "ban_finished")
                color: Theme.textOnIvory
                font.pixelSize: 36
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }
            GameText {
                visible: root.banned
                text: root.screen.timerText
                color: Theme.textOnIvory
                font.pixelSize: 64
                anchors.horizontalCenter: parent.horizontalCenter
            }
            GameButton {
                text: root.screen.buttonText
                kind: root.banned ? "danger" : "primary"
                anchors.horizontalCenter: parent.horizontalCenter
                onClicked: root.screen.Button()
            }
        }
    }
}
