import QtQuick
import Ludo

// A player's niche in the search for a match. While nobody is found, guests pass by in it.
Item {
    id: root

    required property MatchMakingItem row
    required property int index
    property int seat  // as on the board
    readonly property string ownPaint: Theme.seatNiches[seat]

    width: 432
    height: 500
    opacity: row.place === MatchMakingItem.Start ? 0 : 1
    scale: row.place === MatchMakingItem.Start ? 0.4 : 1
    Behavior on scale { NumberAnimation { duration: 250; easing.type: Easing.OutBack } }
    Behavior on opacity { NumberAnimation { duration: Theme.moveTime } }

    Enamel { anchors.fill: parent; paint: "night"; radius: Theme.radiusLarge; glossy: false }
    Niche {
        paint: root.row.isFakeFound ? "emerald" : "steel"
        width: 320
        height: 320
        y: root.row.isSearching ? 84 : 20
        anchors.horizontalCenter: parent.horizontalCenter
        Behavior on y { NumberAnimation { duration: Theme.moveTime; easing.type: Easing.OutCubic } }

        Niche { visible: !root.row.isSearching; paint: root.ownPaint; anchors.fill: parent }
        Picture {
            id: guest

            property int number: root.index

            function next() { number += 1 }

            visible: root.row.isSearching
            name: "avatar-" + ["cat", "fox", "hoopoe", "cheetah"][number % 4]
            width: 176
            height: 176
            opacity: 0
            anchors { centerIn: parent; verticalCenterOffset: 44 }
            SequentialAnimation {
                running: guest.visible && root.row.place === MatchMakingItem.Idle
                loops: Animation.Infinite
                ParallelAnimation {
                    NumberAnimation {
                        target: guest
                        property: "anchors.horizontalCenterOffset"
                        from: -64
                        to: 0
                        duration: 140
                        easing.type: Easing.OutCubic
                    }
                    NumberAnimation { target: guest; property: "opacity"; from: 0; to: 0.5; duration: 140 }
                }
                PauseAnimation { duration: 420 + root.index * 70 }
                ParallelAnimation {
                    NumberAnimation {
                        target: guest
                        property: "anchors.horizontalCenterOffset"
                        from: 0
                        to: 64
                        duration: 140
                        easing.type: Easing.InCubic
                    }
                    NumberAnimation { target: guest; property: "opacity"; from: 0.5; to: 0; duration: 140 }
                }
                ScriptAction { script: guest.next() }
            }
        }
        Avatar {
            visible: !root.row.isSearching
            picture: root.row.avatarImage
            frame: root.row.frameImage
            level: root.row.level
            levelStar: root.row.levelStar
            width: 208
            anchors { centerIn: parent; verticalCenterOffset: 28 }
            scale: visible ? 1 : 0.5
            Behavior on scale { NumberAnimation { duration: Theme.popupTime; easing.type: Easing.OutBack } }
        }
    }
    FriendStatus {
        status: root.row.friendUIStatus.status
        scale: 0.8
        anchors { right: parent.right; top: parent.top; margins: -8 }
        onSendFriendRequest: root.row.friendUIStatus.OnSendFriendRequestClick()
    }
    GameText {
        text: root.row.nameText
        font.pixelSize: 34
        horizontalAlignment: Text.AlignHCenter
        anchors { left: parent.left; right: parent.right; margins: 20; bottom: bet.top; bottomMargin: 2 }
    }
    Row {
        id: bet

        opacity: root.row.hasBet && root.row.betAmountText ? 1 : 0
        spacing: 8
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 28 }
        Picture { name: "coin"; width: 44; height: 44 }
        GameText {
            text: root.row.betAmountText
            color: Theme.textEarned
            anchors.verticalCenter: parent.verticalCenter
        }
    }
}
