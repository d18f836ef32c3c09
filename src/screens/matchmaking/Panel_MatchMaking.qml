import QtQuick
import Ludo

// The players' niches round a lamp, seated as on the board; beneath them the seconds go by.
Item {
    id: root

    required property Panel_MatchMaking screen
    readonly property bool pair: places.count === 2
    readonly property real middle: height * 0.48

    Backdrop { name: "night" }

    Picture {
        source: root.screen.arenaIcon
        width: 200
        height: 200
        y: Theme.margin + (root.height - 1920) * 0.15
        anchors.horizontalCenter: parent.horizontalCenter

        Row {
            opacity: root.screen.hasReward ? 1 : 0
            spacing: 16
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.bottom }
            Behavior on opacity { NumberAnimation { duration: Theme.moveTime } }
            Picture { source: root.screen.winnerRewardImage; width: 80; height: 80 }
            GameText {
                text: root.screen.winnerRewardText
                color: Theme.textEarned
                font.pixelSize: 56
                lip: Theme.ink
                anchors.verticalCenter: parent.verticalCenter
            }
        }
    }

    Repeater {
        id: places

        model: root.screen.items
        PlayerPlace {
            id: place

            // Two players face each other; the own seat is the first, at the bottom.
            readonly property real side: root.pair ? 0 : seat < 2 ? -1 : 1
            readonly property real level: seat === 1 || seat === 2 ? -1 : 1
            readonly property real reach: row.place === MatchMakingItem.Start ? 0
                : row.place === MatchMakingItem.Out ? 1.08 : 1

            seat: root.pair && index === 1 ? 2 : index
            x: (root.width - width) / 2 + side * 262 * reach
            y: root.middle - height / 2 + level * 332 * reach
            Behavior on x {
                NumberAnimation {
                    duration: place.row.place === MatchMakingItem.Out ? 250 : 100
                    easing.type: Easing.OutQuad
                }
            }
            Behavior on y {
                NumberAnimation {
                    duration: place.row.place === MatchMakingItem.Out ? 250 : 100
                    easing.type: Easing.OutQuad
                }
            }
        }
    }
    Picture {
        visible: root.screen.findImage
        name: "lantern"
        width: 240
        height: 336
        x: (root.width - width) / 2
        y: root.middle - height / 2
        transformOrigin: Item.Top
        SequentialAnimation on rotation {
            running: root.screen.findImage
            loops: Animation.Infinite
            NumberAnimation { from: -9; to: 9; duration: 900; easing.type: Easing.InOutSine }
            NumberAnimation { from: 9; to: -9; duration: 900; easing.type: Easing.InOutSine }
        }
    }
    GameText {
        visible: root.screen.vsImage
        title: true
        text: Theme.words("versus")
        color: Theme.textEarned
        lip: Theme.ink
        font.pixelSize: 120
        scale: root.screen.vsScale
        x: (root.width - width) / 2
        y: root.middle - height / 2
    }

    Column {
        opacity: root.screen.isWaiting ? 1 : 0
        spacing: 8
        width: 920
        anchors {
            horizontalCenter: parent.horizontalCenter
            bottom: sponsor.top
            bottomMargin: 16 + (root.height - 1920) * 0.2
        }
        Behavior on opacity { NumberAnimation { duration: Theme.moveTime } }

        GameText {
            text: root.screen.timePassedText
            font.pixelSize: 40
            anchors.horizontalCenter: parent.horizontalCenter
        }
        GameText {
            text: root.screen.tipText
            color: Theme.textOnNightSoft
            width: parent.width
            height: 96
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
    }
    Picture {
        id: sponsor

        source: root.screen.sponsorBanner
        width: 1032
        height: status === Image.Null ? 0 : 180
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.margin }
    }
    IconButton {
        visible: root.screen.closeButton
        icon: "close"
        paint: "ruby"
        anchors { right: parent.right; top: parent.top; margins: Theme.margin }
        onClicked: root.screen.Close()
    }
}
