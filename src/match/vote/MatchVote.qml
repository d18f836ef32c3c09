import QtQuick
import Ludo

// The vote on a quick match: its button with the time that is left, its cards, and the badge of its result.
Item {
    id: root

    required property MatchVoteManager vote

    component VoteCard: PopupFrame {
        id: ballotCard

        property int shownFor
        property bool helps: true  // explains what is voted on
        property bool made: false

        visible: scale > 0
        scale: made && root.vote.card === shownFor ? 1 : 0
        Component.onCompleted: made = true  // the first one springs up, too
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

    Enamel {  // a die that races; how long the offer stands is small below it
        visible: root.vote.buttonShown && scale > 0
        scale: root.vote.card === MatchVoteManager.NoCard ? 1 : 0  // the cards show the time themselves
        paint: "lapis"
        sunk: offer.pressed
        width: 120
        height: 120
        anchors { left: parent.left; leftMargin: 144; top: parent.top; topMargin: Theme.margin }
        Behavior on scale { NumberAnimation { duration: 400 } }
        Picture { name: "quick"; width: 68; height: 68; y: 3; anchors.horizontalCenter: parent.horizontalCenter }
        GameText {
            text: root.vote.timerText
            color: Theme.textOnNight
            lip: Theme.enamel.lapis[3]
            font.pixelSize: 26
            y: 68
            height: 32
            anchors.horizontalCenter: parent.horizontalCenter
        }
        MouseArea { id: offer; anchors { fill: parent; margins: -12 } onClicked: root.vote.VoteButton() }
    }
    HelpButton {
        visible: root.vote.buttonShown && root.vote.card === MatchVoteManager.NoCard
        size: 64
        anchors { left: parent.left; leftMargin: 272; top: parent.top; topMargin: Theme.margin + 52 }
        onClicked: root.vote.InfoButton()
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
        name: root.vote.badge === MatchVoteManager.QuickMatch ? "quick" : "classic"
        width: 88
        height: 88
        anchors { left: parent.left; leftMargin: 144; top: parent.top; topMargin: 36 }
    }
    Seldom {
        shown: root.vote.card !== MatchVoteManager.NoCard
        visible: true  // the last one is seen to go
        anchors.fill: parent

        Item {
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
                                visible: ballot.modelData > 0
                                name: ballot.modelData === 1 ? "check" : "close"
                                width: 88
                                height: 88
                                anchors.centerIn: parent
                            }
                        }
                    }
                }
            }
        }
    }
}
