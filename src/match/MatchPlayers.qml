import QtQuick
import Ludo

// All that stands round the board: the players, the tray of whoever rolls, and the values still to be played.
Item {
    id: root

    required property AvatarPresenter avatars
    required property DicePresenter dice
    required property Item board
    property var home: [0, 0, 0, 0]  // finished pieces, by place
    signal giftClicked(int place)

    anchors.fill: parent

    function seat(place: int): MatchSeat { return seats.itemAt(place) as MatchSeat }

    function face(place: int): rect {
        const item = seat(place)
        return item ? Qt.rect(item.x + item.face.x, item.y + item.face.y, item.face.width, item.face.height) : Qt.rect(0, 0, 0, 0)
    }

    // Whose gift button lies there; -1: nobody's.
    function giftButtonAt(x: real, y: real): int {
        for (let place = 0; place < 4; ++place) {
            const button = seat(place).giftButton
            if (button.visible && button.contains(button.mapFromItem(root, x, y))) return place
        }
        return -1
    }

    Repeater {
        id: seats

        model: 4
        MatchSeat {
            required property int index

            place: index
            avatars: root.avatars
            dice: root.dice
            home: root.home[index]
            showsRow: index > 0
            x: index < 2 ? 32 : root.width - width - 32
            y: index % 3 === 0 ? root.board.y + root.board.height + 32 : root.board.y - height - 24
            onGiftClicked: root.giftClicked(index)
        }
    }

    Repeater {
        id: trays

        model: 4
        DiceTray {
            required property int index
            readonly property bool lower: index % 3 === 0
            readonly property real fit: lower ? 1 : 0.72

            area: root.dice.GetCurrentDiceOfPlayer(index)
            paint: Theme.seats[root.avatars.GetAvatarDataById(index).seat]
            scale: area.diceGO.scale * fit
            x: (root.width - width) / 2
            y: lower ? root.board.y + root.board.height + 16 : root.board.y - height * (1 + fit) / 2 - 4
        }
    }
    Item {  // the one die lies in the tray that is shown
        readonly property Item tray: trays.count > 3 ? trays.itemAt(root.dice.shownPlace) : null

        readonly property bool inSight: tray?.visible ?? false

        x: tray ? tray.x + tray.width / 2 : 0
        y: tray ? tray.y + tray.height / 2 : 0
        scale: inSight ? tray.scale : 0.001
        Picture {
            readonly property vector3d flight: root.dice.die.position

            name: "shadow"
            width: 184
            height: 176
            x: -84 + flight.x * 1.16
            y: -74 + flight.z * 1.1
            scale: 1 + flight.y / 400
            opacity: 1 - flight.y / 300
        }
        Dice3D { dice: root.dice; inSight: parent.inSight; anchors.centerIn: parent }
    }

    PanelBackground {
        readonly property CacheDiceManager row: root.dice.GetCurrentDiceOfPlayer(0).cacheDiceManager

        opacity: row.count > 0 ? 1 : 0
        Behavior on opacity { NumberAnimation { duration: 300 } }
        lit: false
        width: 416
        height: 136
        anchors.horizontalCenter: parent.horizontalCenter
        y: root.board.y + root.board.height + 344
        RolledDices { row: parent.row; anchors.centerIn: parent }
    }
    ReRollPanel { offer: root.dice.reRoll; x: 200 - width / 2; y: root.board.y + root.board.height + 214 }
}
