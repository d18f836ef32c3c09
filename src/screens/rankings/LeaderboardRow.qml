import QtQuick
import Ludo

// One row of a ranking: a player, a clan, or the player's own place, which is lit in turquoise.
PlayerRow {
    id: root

    required property List_LeaderboardItem row

    component Worth: GameText {
        color: root.words
        lip: root.edge
        font.pixelSize: 36
        anchors.verticalCenter: parent.verticalCenter
    }

    width: 1032
    implicitHeight: 128
    lit: true
    paint: row.isSelf ? "turquoise" : "ivory"
    number: row.rankText
    picture: row.avatarImage
    frame: row.frameImage
    emblem: row.isClan ? row.emblem : ""
    emblemLevel: row.emblemLevel
    name: row.joinGroupButton ? Theme.words("no_clan") : row.nameText
    onClicked: if (!row.joinGroupButton) row.Click()
    onProfileClicked: if (!row.joinGroupButton) row.Click()

    Row {
        spacing: 10
        Picture {
            visible: !root.row.joinGroupButton
            source: root.row.scoreIcon
            width: 56
            height: 56
            anchors.verticalCenter: parent.verticalCenter
        }
        Worth { visible: !root.row.joinGroupButton; text: root.row.scoreText }
        Seldom {
            shown: root.row.ticketText
            anchors.verticalCenter: parent.verticalCenter
            Row {
                spacing: 10
                Picture { name: "ticket"; width: 60; height: 60; anchors.verticalCenter: parent.verticalCenter }
                Worth { text: root.row.ticketText }
            }
        }
        Seldom {
            shown: root.row.joinGroupButton
            GameButton {
                text: Theme.words("join_clan")
                fontSize: 34
                width: 232
                height: 96
                onClicked: root.row.Click()
            }
        }
    }
}
