import QtQuick
import Ludo

// A question before something is left behind: the safe answer stands first.
PopupLayer {
    id: root

    property string title
    property string question
    property string leaveText
    property string stayText
    signal leave
    signal stay

    PopupFrame {
        title: root.title
        height: 232 + body.height
        anchors.centerIn: parent
        onClosed: root.stay()

        Column {
            id: body

            width: parent.width
            spacing: 48

            GameText {
                width: parent.width
                text: root.question
                color: Theme.textOnIvory
                font.pixelSize: 36
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }
            Row {
                spacing: 24
                anchors.horizontalCenter: parent.horizontalCenter

                GameButton { text: root.stayText; width: 368; onClicked: root.stay() }
                GameButton { text: root.leaveText; kind: "danger"; width: 368; onClicked: root.leave() }
            }
        }
    }
}
