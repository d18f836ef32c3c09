import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_PartyInvitation screen

    popup: screen

    PopupFrame {
        title: Theme.words("soon")
        height: 760
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        EmptyNote { text: Theme.text("General", "coming_soon"); onIvory: true; width: parent.width }
    }
}
