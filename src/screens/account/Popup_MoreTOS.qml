import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_MoreTOS screen

    popup: screen

    PopupFrame {
        title: Theme.words("terms")
        height: 1320
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        Flickable {
            anchors.fill: parent
            contentHeight: terms.height
            clip: true

            GameText {
                id: terms

                width: parent.width
                text: Theme.words("terms_full")
                color: Theme.textOnIvory
                lineHeight: 1.2
                wrapMode: Text.Wrap
            }
        }
    }
}
