import QtQuick
import Ludo

// Links a phone number to the account, for a gift.
PopupLayer {
    id: root

    required property Popup_PhoneNumberLink screen

    popup: screen

    CodeSteps { row: root.screen; onClosed: root.screen.Close() }
}
