import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_UpdateNotice screen

    popup: screen

    PopupFrame {
        id: frame

        title: Theme.words("update_title")
        closable: root.screen.closeable
        height: 232 + body.height
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        Column {
            id: body

            width: parent.width
            spacing: 32

            ScrollColumn {
                most: frame.room - body.spacing - button.height
                spacing: body.spacing

                GameText {
                    width: parent.width
                    text: root.screen.descriptionTxt
                    color: Theme.textOnIvory
                    font.pixelSize: 36
                    wrapMode: Text.Wrap
                    horizontalAlignment: Text.AlignHCenter
                }
                GameText {
                    visible: text
                    width: parent.width
                    text: root.screen.newChangesTxt
                    color: Theme.textOnIvorySoft
                    wrapMode: Text.Wrap
                }
            }
            GameButton {
                id: button

                text: Theme.words("update")
                width: 440
                anchors.horizontalCenter: parent.horizontalCenter
                onClicked: root.screen.UpdateButton()
            }
        }
    }
}
