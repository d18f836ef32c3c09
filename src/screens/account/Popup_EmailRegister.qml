import QtQuick
import Ludo

// Links an e-mail address to a guest's account.
PopupLayer {
    id: root

    required property Popup_EmailRegister screen

    popup: screen

    CodeSteps { row: root.screen; onClosed: root.screen.Close() }
}
