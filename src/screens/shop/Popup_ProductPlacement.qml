import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_ProductPlacement screen

    popup: screen

    PopupFrame {
        title: root.screen.title
        height: 232 + 428 + words.height + 204
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        BannerFrame { id: banner; source: root.screen.mainBanner; width: 760; height: 428 }
        GameText {
            id: words

            text: root.screen.description
            color: Theme.textOnIvory
            font.pixelSize: 36
            wrapMode: Text.Wrap
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            anchors { top: banner.bottom; topMargin: 32 }
        }
        GameButton {
            text: root.screen.buttonLabel
            fontSize: 46
            width: 600
            height: 136
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            onClicked: root.screen.OpenLink()
        }
    }
}
