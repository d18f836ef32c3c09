import QtQuick
import Ludo

// Back into an account by its e-mail address.
PopupLayer {
    id: root

    required property Popup_EmailLogin screen

    popup: screen

    CodeSteps { row: root.screen; onClosed: root.screen.Close() }
}
