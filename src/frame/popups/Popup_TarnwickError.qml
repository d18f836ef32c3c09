import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_TarnwickError screen

    popup: screen

    PopupFrame {
        title: root.screen.titleText
        closable: false
        height: 232 + body.height
        anchors.centerIn: parent

        Column {
            id: body

            width: parent.width
            spacing: 32

            Picture {
                source: root.screen.icon
                width: 560
                height: 360
                anchors.horizontalCenter: parent.horizontalCenter
            }
            GameText {
                width: parent.width
                text: root.screen.messageText
                color: Theme.textOnIvory
                font.pixelSize: 36
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }
            Row {
                spacing: 24
                anchors.horizontalCenter: parent.horizontalCenter

                GameButton {
                    text: root.screen.btnOneText
                    width: 368
                    onClicked: root.screen.ButtonOne()
                }
                GameButton {
                    visible: root.screen.btnTwoText
                    text: root.screen.btnTwoText
                    kind: "secondary"
                    width: 368
                    onClicked: root.screen.ButtonTwo()
                }
            }
            Item {
                width: parent.width
                height: 72

                GameText {
                    text: root.screen.codeText
                    color: Theme.textOnIvorySoft
                    font.pixelSize: Theme.textSmall
                    anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                }
                IconButton {
                    visible: root.screen.hasSupport
                    icon: "chat"
                    width: 72
                    height: 78
                    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                    onClicked: root.screen.SupportButton()
                }
            }
        }
    }
}
