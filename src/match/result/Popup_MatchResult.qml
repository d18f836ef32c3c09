import QtQuick
import Ludo

// The end of a match, over the board that is still there. Online, the players and the rewards follow.
PopupLayer {
    id: root

    required property Popup_MatchResult screen
    readonly property bool won: screen.ending === Popup_MatchResult.YouWin
    readonly property real spare: (height - 1920) / 3

    component Opponent: Column {
        id: opponent

        required property MatchMakingItem row

        spacing: 24
        width: 280
        Avatar {
            picture: opponent.row.avatarImage
            frame: opponent.row.frameImage
            level: opponent.row.level
            width: 176
            anchors.horizontalCenter: parent.horizontalCenter
            Picture {
                name: "crown"
                width: 112
                height: 112
                scale: opponent.row.winnerCrown ? 1 : 0
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.top; bottomMargin: -36 }
                Behavior on scale { NumberAnimation { duration: 400; easing.type: Easing.OutBack } }
            }
        }
        GameText {
            text: opponent.row.nameText
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            topPadding: 16
        }
    }

    component Reward: Item {
        id: reward

        required property RewardItem row

        width: 208
        height: 232
        Component.onCompleted: appear.start()
        NumberAnimation { id: appear; target: reward; property: "scale"; from: 0; to: 1; duration: 350; easing.type: Easing.OutBack }

        Enamel { anchors.fill: parent; paint: "ivory"; glossy: false }
        Picture {
            source: reward.row.icon
            width: 128
            height: 128
            scale: reward.row.jump ? 1.25 : 1
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 16 }
            Behavior on scale { NumberAnimation { duration: 250; easing.type: Easing.OutBack } }
        }
        GameText {
            text: reward.row.amount
            color: Theme.textOnIvory
            font.pixelSize: 44
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 20 }
        }
        GameText {
            text: reward.row.effectiveAmount
            color: Theme.textEarned
            lip: Theme.ink
            font.pixelSize: 40
            anchors { horizontalCenter: parent.right; verticalCenter: parent.top }
        }
    }

    popup: screen

    Item {  // the ending: in the middle first, then above the result
        id: ending

        width: parent.width
        height: 1120
        scale: root.screen.resultShown ? 0.62 : 1
        transformOrigin: Item.Top
        y: root.screen.resultShown ? 112 + root.spare : (parent.height - height) / 2 - 120
        Behavior on y { NumberAnimation { duration: 500; easing.type: Easing.InOutQuad } }
        Behavior on scale { NumberAnimation { duration: 500; easing.type: Easing.InOutQuad } }

        Picture {
            source: "qrc:/assets/pictures/scenes/" + ["win", "lose", "cancel"][root.screen.ending] + ".svg"
            width: 960
            height: 960
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: -160 }
        }
        Avatar {
            id: me

            picture: root.screen.selfAvatar
            frame: root.screen.selfFrame
            width: 264
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 768 }
        }
        GameText {
            title: true
            text: Theme.words(["you_won", "you_lost", "match_canceled"][root.screen.ending])
            font.pixelSize: 88
            lip: root.won ? Theme.enamel.gold[3] : Theme.ink
            color: root.won ? Theme.textEarned : Theme.textOnNight
            anchors { horizontalCenter: parent.horizontalCenter; top: me.bottom; topMargin: 24 }
        }
        GameText {
            text: root.screen.selfName
            font.pixelSize: 40
            color: Theme.textOnNightSoft
            anchors { horizontalCenter: parent.horizontalCenter; top: me.bottom; topMargin: 160 }
        }
    }
    Row {
        id: opponents

        scale: root.screen.resultShown ? 1 : 0
        spacing: 40
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 960 + root.spare * 1.6 }
        Behavior on scale {
            SequentialAnimation {
                PauseAnimation { duration: 500 }
                NumberAnimation { duration: 500; easing.type: Easing.OutBack }
            }
        }
        Repeater { model: root.screen.opponents; Opponent {} }
    }
    Row {
        id: rewards

        spacing: 24
        anchors { horizontalCenter: parent.horizontalCenter; top: opponents.top; topMargin: 360 }
        Repeater { model: root.screen.rewards; Reward {} }
    }
    Row {
        spacing: 24
        anchors { horizontalCenter: parent.horizontalCenter; top: rewards.bottom; topMargin: 24 }
        Repeater {
            model: root.screen.boosters
            Picture {
                id: booster

                required property BoosterEffect row

                source: row.iconbg
                width: 168
                height: 168
                scale: [0, 1, 1.25, 1.6][row.stage]
                opacity: row.stage === BoosterEffect.Broken ? 0 : 1
                Behavior on scale { NumberAnimation { duration: 350; easing.type: Easing.OutBack } }
                Behavior on opacity { NumberAnimation { duration: 400 } }
                Picture { source: booster.row.icon; width: 128; height: 128; anchors.centerIn: parent }
            }
        }
    }
    GameButton {
        text: Theme.words("continue")
        title: true
        width: 480
        height: 136
        enabled: root.screen.closeButtonShown
        scale: enabled ? 1 : 0
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 80 + root.spare * 0.5 }
        onClicked: root.screen.Close()
        Behavior on scale { NumberAnimation { duration: 500; easing.type: Easing.OutBack } }
    }
}
