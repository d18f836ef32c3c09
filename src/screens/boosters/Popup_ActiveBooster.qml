import QtQuick
import Ludo

// A booster that runs, and what it does.
PopupLayer {
    id: root

    required property Popup_ActiveBooster screen

    popup: screen

    PopupFrame {
        title: root.screen.title
        height: 232 + card.height
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        BoosterCard { id: card; row: root.screen.booster }
    }
}
