import QtQuick
import Ludo

// Back into an account by its phone number.
PopupLayer {
    id: root

    required property Popup_PhoneNumberLogin screen

    popup: screen

    CodeSteps { row: root.screen; onClosed: root.screen.Close() }
}
