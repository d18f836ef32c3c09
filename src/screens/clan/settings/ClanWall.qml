import QtQuick
import Ludo

// The clans of a search, as niches in a wall.
GridView {
    id: root

    required property ClanSearch search
    property bool isSmall: false
    property bool onIvory: false

    clip: true
    width: 3 * cellWidth
    cellWidth: isSmall ? 288 : 348
    cellHeight: isSmall ? 368 : 432
    model: search.groupSearchItems
    delegate: Item {
        id: cell

        required property GroupSearchItem row

        width: root.cellWidth
        height: root.cellHeight
        ClanCard {
            isSmall: root.isSmall
            avatar: cell.row.groupAvatar
            level: cell.row.level
            name: cell.row.nameText
            capacity: cell.row.capacityText
            anchors.centerIn: parent
            onClicked: cell.row.Click()
        }
    }

    Waiting { parent: root; visible: root.search.loading }
    EmptyNote {
        parent: root
        visible: root.search.asked && !root.search.loading && root.count === 0
        text: Theme.words(root.search.byName ? "no_clan_found" : "no_open_clan")
        onIvory: root.onIvory
    }
}
