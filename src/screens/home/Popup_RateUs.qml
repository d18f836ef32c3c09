import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_RateUs screen

    popup: screen

    PopupFrame {
        title: Theme.words("rate_us")
        height: 760
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        Column {
            width: parent.width
            spacing: 48

            GameText {
                width: parent.width
                text: Theme.words("rate_us_question")
                color: Theme.textOnIvory
                font.pixelSize: 36
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }
            Row {
                spacing: 16
                anchors.horizontalCenter: parent.horizontalCenter

                Repeater {
                    model: 5
                    Picture {
                        id: star

                        required property int index

                        name: index < root.screen.rate ? "star" : "star-empty"
                        width: 128
                        height: 128
                        scale: touch.pressed ? 0.9 : 1
                        Behavior on scale { NumberAnimation { duration: Theme.pressTime } }
                        MouseArea { id: touch; anchors.fill: parent; onClicked: root.screen.SetStar(star.index + 1) }
                    }
                }
            }
            GameButton {
                text: Theme.words("send")
                width: 480
                anchors.horizontalCenter: parent.horizontalCenter
                onClicked: root.screen.submit()
            }
        }
    }
}
