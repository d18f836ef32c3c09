import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_ConnectionFailed screen

    popup: screen

    PopupFrame {
        title: root.screen.titleText
        closable: false
        height: 232 + body.height
        anchors.centerIn: parent

        Column {
            id: body

            width: parent.width
            spacing: 36

            Picture {
                source: "qrc:/assets/pictures/sprites/No_internet_Banner.svg"
                width: 560
                height: 360
                anchors.horizontalCenter: parent.horizontalCenter
            }
            GameText {
                visible: text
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
                    text: Theme.text("Errors", "try_again")
                    width: 368
                    onClicked: root.screen.ConnectButton()
                }
                GameButton {
                    text: root.screen.offlineButtonText
                    kind: "secondary"
                    width: 368
                    onClicked: root.screen.OfflineButton()
                }
            }
        }
    }
}
