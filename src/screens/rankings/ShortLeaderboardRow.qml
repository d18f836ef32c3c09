import QtQuick
import Ludo

// One row of a ranking within another screen. The first three wear a medal in place of their number.
Item {
    id: root

    required property LeaderboardItem row
    readonly property color words: row.isSelf ? "#ffffff" : Theme.textOnIvory
    readonly property color edge: row.isSelf ? Theme.enamel.turquoise[3] : "transparent"

    width: 760
    height: 100

    RowPlate { visible: !root.row.isSelf }
    Enamel { visible: root.row.isSelf; anchors.fill: parent; glossy: false }
    Item {
        id: place

        width: 88
        height: parent.height - 8
        anchors { left: parent.left; leftMargin: 8 }
        Picture { source: root.row.rankBadgeIcon; width: 72; height: 72; anchors.centerIn: parent }
        GameText {
            visible: root.row.rankBadgeIcon == ""
            text: root.row.rankText
            color: root.words
            lip: root.edge
            font.pixelSize: 32
            anchors.centerIn: parent
        }
    }
    Avatar {
        id: face

        picture: root.row.avatarImage
        frame: root.row.frameImage
        width: 76
        anchors { left: place.right; leftMargin: 8; verticalCenter: place.verticalCenter }
    }
    GameText {
        text: root.row.nameText
        color: root.words
        lip: root.edge
        font.pixelSize: 32
        anchors {
            left: face.right
            leftMargin: 20
            right: score.left
            rightMargin: 12
            verticalCenter: place.verticalCenter
        }
    }
    GameText {
        id: score

        text: root.row.scoreText
        color: root.words
        lip: root.edge
        font.pixelSize: 32
        anchors { right: parent.right; rightMargin: 24; verticalCenter: place.verticalCenter }
    }
}
