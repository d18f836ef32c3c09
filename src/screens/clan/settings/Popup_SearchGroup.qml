import QtQuick
import Ludo

// Clans to look into, from anywhere in the game.
PopupLayer {
    id: root

    required property Popup_SearchGroup screen

    popup: screen

    PopupFrame {
        title: Theme.words("find_clan")
        width: 1032
        height: root.height - 240
        anchors { centerIn: parent; verticalCenterOffset: 16 }
        onClosed: root.screen.Close()

        SearchLine {
            id: line

            text: root.screen.search.searchText
            hint: Theme.words("clan_name")
            width: parent.width
            onTextChanged: root.screen.search.searchText = text
            onSearch: root.screen.search.SearchButton()
        }
        ClanWall {
            search: root.screen.search
            isSmall: true
            onIvory: true
            anchors {
                horizontalCenter: parent.horizontalCenter
                top: line.bottom
                topMargin: 12
                bottom: parent.bottom
                bottomMargin: -24
            }
        }
    }
}
