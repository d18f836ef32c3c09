import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_DeveloperAnnouncement screen

    popup: screen

    PopupFrame {
        id: frame

        title: root.screen.title
        closable: root.screen.hasClose
        height: 232 + body.height
        anchors.centerIn: parent
        onClosed: root.screen.CloseButton()

        Column {
            id: body

            width: parent.width
            spacing: 32

            ScrollColumn {
                most: frame.room - body.spacing - button.height
                spacing: body.spacing

                AnnouncementMedia {
                    visible: root.screen.hasMedia
                    image: root.screen.image
                    video: root.screen.video
                    width: root.screen.isPortrait ? 540 : parent.width
                    height: root.screen.isPortrait ? 960 : width * 9 / 16
                    anchors.horizontalCenter: parent.horizontalCenter
                }
                GameText {
                    visible: text
                    width: parent.width
                    text: root.screen.description
                    color: Theme.textOnIvory
                    wrapMode: Text.Wrap
                    horizontalAlignment: Text.AlignHCenter
                }
            }
            GameButton {
                id: button

                text: root.screen.buttonText
                enabled: !root.screen.isAnswered
                width: 480
                anchors.horizontalCenter: parent.horizontalCenter
                onClicked: root.screen.ActionButton()

                SequentialAnimation on opacity {
                    running: root.screen.isAnswered
                    loops: Animation.Infinite
                    alwaysRunToEnd: true
                    NumberAnimation { to: 0.5; duration: 500 }
                    NumberAnimation { to: 1; duration: 500 }
                }
            }
        }
    }
}
