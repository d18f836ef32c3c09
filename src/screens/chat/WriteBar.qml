import QtQuick
import Ludo

// Where a chat is written: stickers, the line itself, and the button that sends it.
FootBand {
    id: root

    required property ChatLine line

    height: 148

    Connections {
        target: root.line
        function onSelected() { words.select() }
    }
    IconButton {
        id: smile

        visible: root.line.stickerButton
        icon: "smile"
        width: visible ? 104 : 0
        height: 112
        anchors { left: parent.left; leftMargin: visible ? 20 : 4; verticalCenter: parent.verticalCenter }
        onClicked: root.line.OnStickerButton()
    }
    InputLine {
        id: words

        enabled: root.line.chatButton
        stripHeight: 108
        hint: Theme.words("write_message")
        text: root.line.text
        maximumLength: root.line.longest
        anchors { left: smile.right; right: send.left; margins: 16; verticalCenter: parent.verticalCenter }
        onTextChanged: root.line.text = text
        onAccepted: { root.line.OnSendMsgEndEdit(); select() }
    }
    IconButton {
        id: send

        visible: root.line.chatButton
        icon: "send"
        pointsBack: true
        paint: "turquoise"
        width: visible ? 120 : 0
        height: 112
        anchors { right: parent.right; rightMargin: visible ? 20 : 4; verticalCenter: parent.verticalCenter }
        onClicked: root.line.OnChatButton()
    }
}
