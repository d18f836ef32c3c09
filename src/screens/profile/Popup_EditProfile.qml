import QtQuick
import Ludo

// How the player looks to others: avatar, banner and frame, put on with one touch.
PopupLayer {
    id: root

    required property Popup_EditProfile screen

    popup: screen

    PopupFrame {
        title: Theme.words("edit_profile")
        width: 1032
        height: Math.min(Theme.stageHeight - 180, 1840)
        anchors { centerIn: parent; verticalCenterOffset: 24 }
        onClosed: root.screen.Close()

        Avatar {
            id: me

            picture: root.screen.player.avatarImage
            frame: root.screen.player.frameImage
            width: 196
            anchors { left: parent.left; leftMargin: 8; top: parent.top; topMargin: 8 }
        }
        GameText {
            text: root.screen.player.nameText
            color: Theme.textOnIvory
            font.pixelSize: 46
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 28
            height: 80
            anchors {
                left: me.right
                leftMargin: 28
                right: pencil.left
                rightMargin: 16
                verticalCenter: me.verticalCenter
            }
        }
        IconButton {
            id: pencil

            icon: "pencil"
            anchors { right: parent.right; verticalCenter: me.verticalCenter }
            onClicked: root.screen.ChangeProfileName()
        }
        InnerTabs {
            id: pages

            width: parent.width
            titles: [Theme.words("avatars"), Theme.words("banners"), Theme.words("frames")]
            current: root.screen.tabManager.currentIndex
            anchors { top: me.bottom; topMargin: 24 }
            onPicked: index => root.screen.tabManager.SwitchTabs(index)
        }
        CosmeticShelves {
            pages: root.screen.pages
            current: pages.current
            cardScale: 0.835
            width: 3 * 352 * cardScale
            anchors {
                horizontalCenter: parent.horizontalCenter
                top: pages.bottom
                topMargin: 16
                bottom: parent.bottom
                bottomMargin: -32
            }
        }
    }
}
