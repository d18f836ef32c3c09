import QtQuick
import Ludo

// A code that brings a gift.
PopupLayer {
    id: root

    required property Popup_GiftCode screen

    popup: screen

    CodePopup {
        title: Theme.words("gift_code_title")
        picture: Theme.picture("gift")
        paint: "violet"
        hint: Theme.words("gift_code_hint")
        inputHints: Qt.ImhNoPredictiveText
        code: root.screen.giftCodeInputText
        errorText: root.screen.errorText
        busy: root.screen.busy
        onCodeChanged: root.screen.giftCodeInputText = code
        onOk: root.screen.OkButtonClick()
        onClosed: root.screen.Close()
    }
}
