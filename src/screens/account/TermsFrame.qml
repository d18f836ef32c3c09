import QtQuick
import Ludo

// The short terms in a frame: what can be read further, and what must be answered.
PopupFrame {
    id: root

    property string moreText
    property string okText
    signal more
    signal ok

    title: Theme.words("terms")
    closable: false
    height: 232 + body.height
    anchors.centerIn: parent

    Column {
        id: body

        width: parent.width
        spacing: 40

        Picture { name: "scroll"; width: 200; height: 200; anchors.horizontalCenter: parent.horizontalCenter }
        GameText {
            width: parent.width
            text: Theme.words("terms_short")
            color: Theme.textOnIvory
            font.pixelSize: 36
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
        Row {
            spacing: 24
            anchors.horizontalCenter: parent.horizontalCenter

            GameButton { text: root.moreText; kind: "secondary"; fontSize: 32; width: 368; onClicked: root.more() }
            GameButton { text: root.okText; width: 368; onClicked: root.ok() }
        }
    }
}
