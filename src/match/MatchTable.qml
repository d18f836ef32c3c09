import QtQuick
import Ludo

// The table of every match: the board with its players, and the way to the settings. What a kind of match adds
// lies above it.
Item {
    id: root

    required property Panel_LudoGame match
    readonly property LudoPresenter presenter: match.presenter
    readonly property alias board: board
    readonly property alias players: players
    signal giftClicked(int place)

    anchors.fill: parent

    Backdrop { source: root.match.gamebackgroundImage != "" ? root.match.gamebackgroundImage : Theme.picture("night") }
    Picture {
        name: "lantern"
        width: 288
        height: 288
        anchors { horizontalCenter: parent.horizontalCenter; bottom: board.top; bottomMargin: -42 }
    }
    MatchPlayers {
        id: players

        avatars: root.presenter.avatars
        dice: root.presenter.dice
        board: board
        home: root.presenter.board.pieces.home
        onGiftClicked: place => root.giftClicked(place)
    }
    Board {
        id: board

        board: root.presenter.board
        input: root.presenter.input
        y: 368 + (root.height - 1920) * 0.4
        anchors.horizontalCenter: parent.horizontalCenter
    }
    IconButton {
        icon: "gear"
        anchors { left: parent.left; top: parent.top; margins: Theme.margin }
        onClicked: root.match.OnSettingButtonClick()
    }
}
