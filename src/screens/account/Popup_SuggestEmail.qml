import QtQuick
import Ludo

// Links an e-mail address to the account, for a gift.
PopupLayer {
    id: root

    required property Popup_SuggestEmail screen

    popup: screen

    CodeSteps { row: root.screen; onClosed: root.screen.Close() }
}
