import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_Message screen

    popup: screen

    PopupFrame {
        id: frame

        title: root.screen.title
        closable: root.screen.hasClose
        height: Math.max(400, 232 + body.height)
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        Column {
            id: body

            width: parent.width
            spacing: 40
            anchors.verticalCenter: parent.verticalCenter

            ScrollColumn {
                most: frame.room - body.spacing - button.height

                GameText {
                    width: parent.width
                    text: root.screen.message
                    color: Theme.textOnIvory
                    font.pixelSize: 36
                    lineHeight: 1.15
                    wrapMode: Text.Wrap
                    horizontalAlignment: Text.AlignHCenter
                }
            }
            GameButton {
                id: button

                visible: root.screen.hasOk
                text: Theme.words("ok")
                width: 400
                anchors.horizontalCenter: parent.horizontalCenter
                onClicked: root.screen.OkButtonClick()
            }
        }
    }
}
