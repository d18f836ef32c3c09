import QtQuick
import Ludo

// Who invited the player? His friend's code.
PopupLayer {
    id: root

    required property Popup_EnterReferralCode screen

    popup: screen

    CodePopup {
        title: Theme.words("referred_title")
        picture: Theme.picture("pair")
        paint: "lapis"
        hint: Theme.words("referral_hint")
        inputHints: Qt.ImhDigitsOnly
        code: root.screen.referralCodeInputText
        errorText: root.screen.errorText
        busy: root.screen.busy
        onCodeChanged: root.screen.referralCodeInputText = code
        onOk: root.screen.OkButtonClick()
        onClosed: root.screen.Close()
    }
}
