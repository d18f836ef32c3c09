import QtQuick
import Ludo

// Clans to choose from, as niches in a wall; below them, at the thumb, a clan of one's own.
Item {
    id: root

    required property PlayerHasNoGroupSection screen

    ClanWall {
        search: root.screen.search
        topMargin: 20
        bottomMargin: 20
        anchors {
            horizontalCenter: parent.horizontalCenter
            top: head.bottom
            bottom: parent.bottom
            bottomMargin: 180
        }
    }
    HeadBand {
        id: head

        height: 176
        SearchLine {
            text: root.screen.search.searchText
            hint: Theme.words("clan_name")
            anchors {
                left: parent.left
                right: parent.right
                top: parent.top
                margins: 20
                leftMargin: 24
                rightMargin: 24
            }
            onTextChanged: root.screen.search.searchText = text
            onSearch: root.screen.search.SearchButton()
        }
    }
    FootBand {
        GameButton {
            text: Theme.words("create_clan")
            title: true
            fontSize: 44
            width: 1032
            height: 140
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 20 }
            onClicked: root.screen.CreateButton()
        }
    }
}
