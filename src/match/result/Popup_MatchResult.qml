import QtQuick
import Ludo

// The end of a match, over the board that is still there. Online, the players and the rewards follow.
Item {
    id: root

    required property Popup_MatchResult screen
    readonly property bool won: screen.ending === Popup_MatchResult.YouWin
    readonly property bool canceled: screen.ending === Popup_MatchResult.MatchCanceled
    readonly property real spare: height - 1920
    readonly property color plate: "#c00b1150"  // under the players' names
    // The last piece is seen to arrive, and the title meets the drum.
    readonly property int wait: screen.online ? 120 : 400
    readonly property bool begun: dim.opacity > 0  // a frame after the opening: by then the ending is known
    property bool playing: false

    component Opponent: Item {
        id: opponent

        required property MatchMakingItem row

        width: 316
        height: 276
        Avatar {
            id: face

            picture: opponent.row.avatarImage
            frame: opponent.row.frameImage
            level: opponent.row.level
            levelStar: opponent.row.levelStar
            width: 152
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 24 }
        }
        Picture {
            name: "crown"
            width: 104
            height: 104
            scale: opponent.row.winnerCrown ? 1 : 2.4
            opacity: opponent.row.winnerCrown ? 1 : 0
            rotation: opponent.row.winnerCrown ? 0 : -24
            anchors { horizontalCenter: face.horizontalCenter; bottom: face.top; bottomMargin: -38 }
            Behavior on scale { NumberAnimation { duration: 260; easing.type: Easing.InQuad } }
            Behavior on rotation { NumberAnimation { duration: 420; easing.type: Easing.OutBack; easing.overshoot: 4 } }
            Behavior on opacity { NumberAnimation { duration: 120 } }
        }
        FriendStatus {
            status: opponent.row.friendUIStatus.status
            scale: 0.74
            anchors { left: face.right; leftMargin: -24; top: parent.top }
            onSendFriendRequest: opponent.row.friendUIStatus.OnSendFriendRequestClick()
        }
        Rectangle {
            width: Math.min(name.implicitWidth + 44, parent.width)
            height: 60
            radius: 30
            color: root.plate
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            GameText {
                id: name

                text: opponent.row.nameText
                font.pixelSize: 34
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 24
                width: parent.width - 32
                horizontalAlignment: Text.AlignHCenter
                anchors.centerIn: parent
            }
        }
    }

    Rectangle {  // first the board grows dark
        id: dim

        anchors.fill: parent
        color: Theme.dim
        opacity: root.screen.opened ? 1 : 0
        Behavior on opacity { NumberAnimation { duration: Theme.popupTime } }
    }
    Backdrop { id: night; name: "night"; opacity: 0 }
    MouseArea { anchors.fill: parent; hoverEnabled: true; onWheel: {} }

    SequentialAnimation {
        running: root.begun
        PauseAnimation { duration: root.wait }
        PropertyAction { target: root; property: "playing"; value: true }
        PauseAnimation { duration: 450 }
        ParallelAnimation {  // the title drops, and lands with the drum
            NumberAnimation { target: title; property: "opacity"; to: 1; duration: root.won ? 100 : 400 }
            NumberAnimation {
                target: title
                property: "scale"
                from: root.won ? 1.5 : 1.1
                to: 1
                duration: root.won ? 250 : 500
                easing.type: root.won ? Easing.InQuad : Easing.OutCubic
            }
        }
        ScriptAction { script: if (root.won) confetti.fall() }
        ParallelAnimation {
            SequentialAnimation {
                NumberAnimation { target: scene; property: "scale"; to: root.won ? 1.04 : 1; duration: 70 }
                NumberAnimation { target: scene; property: "scale"; to: 1; duration: 260; easing.type: Easing.OutBack }
            }
            SequentialAnimation {
                NumberAnimation { target: title; property: "scale"; to: root.won ? 0.92 : 1; duration: 60 }
                NumberAnimation {
                    target: title
                    property: "scale"
                    to: 1
                    duration: 260
                    easing.type: Easing.OutBack
                    easing.overshoot: 4
                }
            }
            NumberAnimation { target: self; property: "opacity"; to: 1; duration: 200 }
            NumberAnimation {
                target: self
                property: "scale"
                from: 0.7
                to: 1
                duration: 320
                easing.type: Easing.OutBack
            }
        }
    }
    SequentialAnimation {  // the table is put away behind the night, before the result comes
        running: root.begun
        PauseAnimation { duration: 2000 }
        NumberAnimation { target: night; property: "opacity"; to: 1; duration: 500 }
    }

    Item {  // the ending: in the middle first, then above the result
        id: ending

        width: 1080
        height: 1300
        transformOrigin: Item.Top
        anchors.horizontalCenter: parent.horizontalCenter
        scale: root.screen.resultShown ? (root.canceled ? 0.8 : 0.62) : 1
        y: root.screen.resultShown ? root.spare * 0.14 - 8 : 216 + root.spare * 0.42
        Behavior on y { NumberAnimation { duration: 500; easing.type: Easing.InOutQuad } }
        Behavior on scale { NumberAnimation { duration: 500; easing.type: Easing.InOutQuad } }

        Loader {
            id: scene

            transformOrigin: Item.Bottom
            active: root.begun
            sourceComponent: root.won ? won : root.canceled ? canceled : lost
        }
        Component { id: won; EndingWon { playing: root.playing } }
        Component { id: lost; EndingLost { playing: root.playing } }
        Component { id: canceled; EndingCanceled { playing: root.playing } }
        GameText {
            id: title

            title: true
            text: Theme.words(root.won ? "you_won" : root.canceled ? "match_canceled" : "you_lost")
            font.pixelSize: (root.won ? 168 : 116) * (Theme.rightToLeft ? 1 : 0.82)
            lip: root.won ? Theme.enamel.gold[3] : Theme.ink
            color: root.won ? Theme.textEarned : Theme.textOnNight
            opacity: 0
            anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.top; verticalCenterOffset: 985 }
        }
        Item {
            id: self

            width: Math.min(nameText.implicitWidth, 480) + 260
            height: 184
            opacity: 0
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 1100 }
            Rectangle {
                anchors { fill: parent; leftMargin: 90; topMargin: 36; bottomMargin: 36 }
                radius: height / 2
                color: root.plate
                border { width: Theme.contour; color: Theme.enamel.lapis[2] }
            }
            Avatar {
                id: face

                picture: root.screen.selfAvatar
                frame: root.screen.selfFrame
                width: 184
                anchors.left: parent.left
            }
            GameText {
                id: nameText

                text: root.screen.selfName
                font.pixelSize: 52
                width: Math.min(implicitWidth, 480)
                anchors { left: face.right; leftMargin: 24; verticalCenter: parent.verticalCenter }
            }
        }
    }

    Row {
        id: opponents

        scale: root.screen.resultShown ? 1 : 0
        spacing: 20
        anchors {
            horizontalCenter: parent.horizontalCenter
            top: parent.top
            topMargin: (root.canceled ? 1150 : 824) + root.spare * 0.34
        }
        Behavior on scale {
            SequentialAnimation {
                PauseAnimation { duration: 500 }
                NumberAnimation { duration: 500; easing.type: Easing.OutBack }
            }
        }
        Repeater { model: root.screen.opponents; Opponent {} }
    }
    Item {
        id: rewards

        readonly property int forward: Theme.rightToLeft ? -1 : 1

        width: 1080
        height: 300
        y: 1236 + root.spare * 0.6
        anchors.horizontalCenter: parent.horizontalCenter

        Repeater {
            id: cells

            model: root.screen.rewards
            MatchReward {
                required property int index
                readonly property real middle: 540 + (index - (cells.count - 1) / 2) * 256 * rewards.forward

                x: middle - width / 2
                Behavior on x { NumberAnimation { duration: 260; easing.type: Easing.OutCubic } }
            }
        }
        Repeater {
            id: boosters

            model: root.screen.boosters
            MatchBooster {
                required property int index

                home: 540 + (index - (boosters.count - 1) / 2) * 220 * rewards.forward
                targets: cells
            }
        }
    }
    GameButton {
        text: Theme.words("continue")
        title: true
        fontSize: 56
        width: 560
        height: 152
        enabled: root.screen.closeButtonShown
        scale: enabled ? 1 : 0
        anchors {
            horizontalCenter: parent.horizontalCenter
            bottom: parent.bottom
            bottomMargin: 72 + root.spare * 0.2
        }
        onClicked: root.screen.Close()
        Behavior on scale { NumberAnimation { duration: 500; easing.type: Easing.OutBack } }
    }
    Confetti { id: confetti; count: root.won ? 30 : 0; anchors.fill: parent }
}
