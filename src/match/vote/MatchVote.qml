import QtQuick
import Ludo

// The vote on a quick match: its button with the time that is left, its cards, and the badge of its result.
Item {
    id: root

    required property MatchVoteManager vote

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
        visible: true  // the last card is seen to go
        anchors.fill: parent
        VoteCards { vote: root.vote }
    }
}
