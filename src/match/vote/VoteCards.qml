import QtQuick
import Ludo

// The cards of the vote on a quick match, one at a time: the offer, the own vote, and everybody's.
Item {
    id: root

    required property MatchVoteManager vote
    property bool made: false  // the first card springs up, too

    Component.onCompleted: made = true

    component VoteCard: PopupFrame {
        id: ballotCard

        property int shownFor
        property bool helps: true  // explains what is voted on

        visible: scale > 0
        scale: root.made && root.vote.card === shownFor ? 1 : 0
        title: Theme.words("quick_match")
        height: 560
        anchors.centerIn: parent
        onClosed: root.vote.QuitButton()
        Behavior on scale { NumberAnimation { duration: 500; easing.type: Easing.OutBack } }
        MouseArea { anchors { fill: parent; margins: -88 } }  // only a touch beside the card closes it
        HelpButton {  // opposite the close button
            visible: ballotCard.helps
            anchors { left: parent.left; leftMargin: -48; top: parent.top; topMargin: -96 }
            onClicked: root.vote.InfoButton()
        }
    }
    component Words: GameText {
        width: parent.width
        color: Theme.textOnIvory
        font.pixelSize: 36
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }

    component TimeLeft: GameText {
        text: root.vote.timerText
        color: Theme.textOnIvory
        font.pixelSize: 48
        anchors { centerIn: parent; verticalCenterOffset: -16 }
    }

    MouseArea {
        anchors.fill: parent
        enabled: root.vote.card !== MatchVoteManager.NoCard
        onClicked: root.vote.CloseCard()
    }
    VoteCard {
        shownFor: MatchVoteManager.StartCard
        Words { text: Theme.words("quick_match_offer") }
        TimeLeft {}
        GameButton {
            text: Theme.words("quick_match_start")
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            onClicked: root.vote.StartVote()
        }
    }
    VoteCard {
        shownFor: MatchVoteManager.OwnVoteCard
        Words { text: Theme.words("quick_match_question") }
        TimeLeft {}
        Row {
            spacing: 24
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            GameButton { text: Theme.words("for"); width: 320; onClicked: root.vote.CastVote(true) }
            GameButton {
                text: Theme.words("against")
                kind: "danger"
                width: 320
                onClicked: root.vote.CastVote(false)
            }
        }
    }
    VoteCard {
        shownFor: MatchVoteManager.VotesCard
        helps: false
        Words { text: root.vote.secondsText; font.pixelSize: 56 }
        Row {
            spacing: 32
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 32 }
            Repeater {
                model: root.vote.votes
                Enamel {
                    id: ballot

                    required property int index
                    required property int modelData

                    paint: Theme.seats[index]
                    width: 144
                    height: 152
                    Picture {
                        visible: ballot.modelData !== MatchVoteManager.NoVote
                        name: ballot.modelData === MatchVoteManager.InFavor ? "check" : "close"
                        width: 88
                        height: 88
                        anchors.centerIn: parent
                    }
                }
            }
        }
    }
}
