import QtQuick
import Ludo

Item {
    id: root

    required property Panel_OnlineLudoGame screen

    Rectangle { anchors.fill: parent; color: Theme.night }
    Backdrop { visible: !root.screen.shown; name: "night" }  // behind the result
    Loader {  // the table goes before what it shows
        active: root.screen.shown && root.screen.presenter.seated
        anchors.fill: parent
        sourceComponent: Item {
            MatchTable {
                id: table

                match: root.screen
                onGiftClicked: place => root.screen.reactions.OnClick_RealtimeGiftBtn(place)
            }
            PanelBackground {  // what the match is about
                lit: false
                width: 392
                height: 104
                y: 24
                anchors.horizontalCenter: parent.horizontalCenter
                Row {
                    spacing: 12
                    anchors.centerIn: parent

                    Picture {
                        source: root.screen.arenaIcon
                        width: 56
                        height: 56
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    GameText {
                        text: Theme.words("prize")
                        color: Theme.textOnNightSoft
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    Picture { name: "coin"; width: 56; height: 56; anchors.verticalCenter: parent.verticalCenter }
                    GameText {
                        text: root.screen.arenaDataBetAmountText
                        color: Theme.textEarned
                        font.pixelSize: 36
                        anchors.verticalCenter: parent.verticalCenter
                    }
                }
            }
            CurrencyPill {
                icon: "gem"
                text: root.screen.gemAmountText
                canAdd: false
                anchors { right: parent.right; top: parent.top; margins: Theme.margin; topMargin: 40 }
            }
            MicButton { voice: root.screen.voice; x: 800; y: table.board.y + table.board.height + 348 }
            LiveReactionsLayer { reactions: root.screen.reactions; players: table.players; anchors.fill: parent }
            Seldom {
                readonly property MatchVoteManager vote: root.screen.vote

                shown: vote.buttonShown
                    || vote.card !== MatchVoteManager.NoCard
                    || vote.badge !== MatchVoteManager.NoBadge
                z: vote.card === MatchVoteManager.VotesCard ? 1 : 0  // automatic play hides no votes
                anchors.fill: parent
                MatchVote { vote: root.screen.vote }
            }
            Seldom {
                shown: root.screen.autoPlay
                anchors.fill: parent
                AutoPlay { onTakenOver: root.screen.ExitFromAutoPlayState() }
            }
        }
    }
    StartBanner { banner: root.screen.banner; anchors.fill: parent }
}
