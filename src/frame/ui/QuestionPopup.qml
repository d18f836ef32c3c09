import QtQuick
import Ludo

// A question before something is left behind: the safe answer stands first. With a picture, it stands in a niche; there
// is a single answer where `stayText` is empty; `busy` while an answer is on its way.
PopupLayer {
    id: root

    property string title
    property string question
    property string leaveText
    property string stayText
    property url picture
    property string paint: "ruby"
    property bool busy: false
    property bool crossStays: true  // as a rule, closing it without an answer means to stay
    signal leave
    signal stay
    signal crossed

    PopupFrame {
        title: root.title
        height: 232 + body.height
        anchors.centerIn: parent
        onClosed: root.crossStays ? root.stay() : root.crossed()

        Column {
            id: body

            width: parent.width
            spacing: 40

            Niche {
                visible: root.picture != ""
                paint: root.paint
                width: 376
                height: 376
                anchors.horizontalCenter: parent.horizontalCenter
                Picture {
                    visible: !root.busy
                    source: root.picture
                    width: 224
                    height: 224
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 30 }
                }
                Waiting { visible: root.busy }
            }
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

                GameButton { visible: root.stayText; text: root.stayText; width: 368; onClicked: root.stay() }
                GameButton {
                    text: root.leaveText
                    kind: "danger"
                    enabled: !root.busy
                    width: root.stayText ? 368 : 760
                    onClicked: root.leave()
                }
            }
        }
    }
}
