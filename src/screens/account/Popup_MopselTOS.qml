import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_MopselTOS screen

    popup: screen

    TermsFrame {
        moreText: Theme.words("privacy_policy")
        okText: Theme.words("accept")
        onMore: root.screen.PrivacyPolicy()
        onOk: root.screen.Ok()
    }
}
