import QtQuick
import Ludo

// The player's things: dice, pieces, boards, stickers and phrases, each kind on its own shelf.
Item {
    id: root

    required property InventoryPage screen

    Backdrop { name: "night" }
    BazaarHeader {
        id: header

        title: Theme.words("inventory")
        coins: root.screen.coinAmountText
        gems: root.screen.gemAmountText
    }
    InnerTabs {
        id: shelves

        width: 1032
        height: 152
        current: root.screen.tabManager.currentIndex
        titles: [
            Theme.words("dices"),
            Theme.words("pieces"),
            Theme.words("boards"),
            Theme.words("stickers"),
            Theme.words("phrases")
        ]
        icons: [
            Theme.picture("dice"),
            Theme.picture("piece-ruby"),
            Theme.picture("board"),
            "qrc:/assets/pictures/cosmetics/sticker_1_icon.svg",
            Theme.picture("chat")
        ]
        anchors { horizontalCenter: parent.horizontalCenter; top: header.bottom; topMargin: 8 }
        onPicked: index => root.screen.tabManager.SwitchTabs(index)
    }
    CosmeticShelves {
        pages: root.screen.pages
        current: shelves.current
        anchors {
            left: parent.left
            leftMargin: 12
            right: parent.right
            rightMargin: 12
            top: shelves.bottom
            topMargin: 4
            bottom: parent.bottom
            bottomMargin: 184
        }
    }
}
