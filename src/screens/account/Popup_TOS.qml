import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_TOS screen

    popup: screen

    TermsFrame {
        moreText: Theme.words("full_terms")
        okText: Theme.words(root.screen.mustAccept ? "accept" : "ok")
        onMore: root.screen.ViewMore()
        onOk: root.screen.Ok()
    }
}
