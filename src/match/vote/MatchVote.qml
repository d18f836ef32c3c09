import QtQuick
import Ludo

// The vote on a quick match: its button with the time that is left, its cards, and the badge of its result.
Item {
    id: root

    required property MatchVoteManager vote

    component VoteCard: PopupFrame {
        property int shownFor

        visible: scale > 0
        scale: root.vote.card === shownFor ? 1 : 0
        title: Theme.words("quick_match")
        height: 560
        anchors.centerIn: parent
        onClosed: root.vote.CloseCard()
        Behavior on scale { NumberAnimation { duration: 500; easing.type: Easing.OutBack } }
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

    GameButton {
        visible: root.vote.buttonShown && scale > 0
        scale: root.vote.card === MatchVoteManager.NoCard ? 1 : 0  // the cards show the time themselves
        Behavior on scale { NumberAnimation { duration: 400 } }
        text: root.vote.timerText
        icon: "clock"
        kind: "secondary"
        fontSize: 30
        width: 192
        height: 88
        anchors { left: parent.left; leftMargin: 144; top: parent.top; topMargin: 32 }
        onClicked: root.vote.VoteButton()
    }
    VoiceMsgBox {
        scale: root.vote.voiceChatMsgBox.scale
        transformOrigin: Item.TopLeft
        text: Theme.words("quick_match_locked")
        width: 416
        anchors { left: parent.left; leftMargin: 144; top: parent.top; topMargin: 136 }
    }
    Picture {
        visible: root.vote.badge !== MatchVoteManager.NoBadge
        name: root.vote.badge === MatchVoteManager.QuickMatch ? "clock" : "crown"
        width: 80
        height: 80
        anchors { left: parent.left; leftMargin: 144; top: parent.top; topMargin: 36 }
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
            GameButton { text: Theme.words("against"); kind: "danger"; width: 320; onClicked: root.vote.CastVote(false) }
        }
    }
    VoteCard {
        shownFor: MatchVoteManager.VotesCard
        Words { text: root.vote.secondsText; font.pixelSize: 56 }
        Row {
            spacing: 32
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 32 }
            Repeater {
                model: root.vote.votes
                Enamel {
                    required property int index
                    required property int modelData

                    paint: Theme.seats[index]
                    width: 144
                    height: 152
                    Picture {
                        visible: parent.modelData > 0
                        name: parent.modelData === 1 ? "check" : "close"
                        width: 88
                        height: 88
                        anchors.centerIn: parent
                    }
                }
            }
        }
    }
}
