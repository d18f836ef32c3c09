import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_Progression screen

    // Where a level's star stands: the path turns at every fifth one, where the chests are.
    function place(index: int): real { return 540 + 350 * Math.cos(Math.PI * (index + 1) / 5) }
    function room(index: int): real { return root.screen.HasRewards(index) ? 316 : 150 }

    component Marker: Item {  // PointRewards
        id: marker

        required property PointRewards row
        property bool unlocked

        width: 232
        height: 296

        Niche {
            id: niche

            paint: marker.unlocked ? "turquoise" : "lapis"
            width: 208
            height: 208
            anchors.horizontalCenter: parent.horizontalCenter
            Picture {
                source: marker.row.rewardIconChest
                width: 122
                height: 122
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 18 }
            }
        }
        GameText {
            text: marker.row.amount
            lip: Theme.ink
            font.pixelSize: 38
            anchors { horizontalCenter: niche.horizontalCenter; bottom: niche.bottom; bottomMargin: -8 }
        }
        Picture {
            name: marker.unlocked ? "check" : "lock"
            width: 68
            height: 68
            anchors { right: niche.right; top: niche.top; margins: -16 }
        }
        GameText {
            text: marker.row.titleRewards
            color: marker.unlocked ? Theme.textOnNight : Theme.textOnNightSoft
            lip: Theme.ink
            font.pixelSize: 28
            wrapMode: Text.Wrap
            maximumLineCount: 2
            horizontalAlignment: Text.AlignHCenter
            anchors { left: parent.left; right: parent.right; top: niche.bottom; topMargin: 4 }
        }
    }

    popup: screen

    Backdrop { name: "night" }

    ListView {
        id: path

        readonly property int target: root.screen.target

        function scrollToTarget() {
            if (!headerItem || target < 0 || height <= 0) return
            let below = headerItem.height + root.room(target) / 2
            for (let i = 0; i < target; ++i) below += root.room(i)
            slide.to = Math.min(-height, -below - height / 2)
            slide.restart()
        }

        anchors { fill: parent; topMargin: 120; bottomMargin: claim.height - 12 }
        header: Item { width: 1; height: 60 }
        footer: Item { width: 1; height: 100 }
        verticalLayoutDirection: ListView.BottomToTop
        cacheBuffer: 4000
        model: root.screen.levels
        Component.onCompleted: scrollToTarget()
        onHeightChanged: scrollToTarget()
        onTargetChanged: scrollToTarget()
        NumberAnimation on contentY { id: slide; running: false; duration: 1500; easing.type: Easing.OutCubic }

        delegate: Item {  // PathLevelProgressions
            id: step

            required property int index
            required property PathLevelProgressions row
            readonly property real middle: root.place(index)
            readonly property real rise: (height + root.room(index + 1)) / 2
            readonly property bool last: index === path.count - 1

            width: 1080
            height: root.room(index)

            Repeater {
                model: step.last ? 0 : 3
                Rectangle {
                    required property int index
                    readonly property real way: 0.5 + (index - 1) * (step.rise > 200 ? 0.17 : 0.12)
                    readonly property bool passed: step.index + 1 < root.screen.level

                    width: 26
                    height: 26
                    radius: 13
                    color: passed ? Theme.textEarned : Theme.nightRaised
                    border { width: Theme.contour; color: Theme.ink }
                    x: step.middle + (root.place(step.index + 1) - step.middle) * way - 13
                    y: step.height / 2 - step.rise * way - 13
                }
            }
            Picture {
                name: step.row.unlocked ? "star" : "star-empty"
                width: 148
                height: 148
                x: step.middle - 74
                anchors.verticalCenter: parent.verticalCenter
                GameText {
                    text: step.row.numberLevels
                    color: step.row.unlocked ? "#5a2a08" : Theme.textOnNightSoft
                    font.pixelSize: 50
                    anchors { centerIn: parent; verticalCenterOffset: -4 }
                }
            }
            Row {
                id: rewards

                readonly property bool before: step.middle > 540

                x: before ? step.middle - 96 - width : step.middle + 96
                anchors.verticalCenter: parent.verticalCenter
                Repeater { model: step.row.rewards; Marker { unlocked: step.row.unlocked } }
            }
        }
    }

    Rectangle {  // the path goes on under the title
        width: parent.width
        height: 220
        gradient: Gradient {
            GradientStop { position: 0.5; color: "#0a1046" }
            GradientStop { position: 1; color: "#000a1046" }
        }
    }
    TitlePlate {
        text: Theme.words("level_path")
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 24 }
    }
    IconButton {
        icon: "close"
        paint: "ruby"
        anchors { right: parent.right; top: parent.top; margins: Theme.margin }
        onClicked: root.screen.Close()
    }

    Rectangle {
        id: claim

        width: parent.width
        height: 272
        color: Theme.ivory
        anchors.bottom: parent.bottom

        KhatamStrip { width: parent.width }
        Item {
            id: chest

            width: 208
            height: 208
            anchors {
                left: parent.left
                leftMargin: 28
                verticalCenter: parent.verticalCenter
                verticalCenterOffset: 8
            }
            Picture {
                source: `qrc:/assets/pictures/scenes/${root.screen.ready ? "chest_1_open" : "chest_1"}.svg`
                opacity: root.screen.ready ? 1 : 0.55
                anchors.fill: parent
                transformOrigin: Item.Bottom
                Shake { running: root.screen.ready }
            }
        }
        Column {
            visible: root.screen.ready
            spacing: 2
            anchors {
                left: chest.right
                leftMargin: 24
                right: open.left
                rightMargin: 16
                verticalCenter: chest.verticalCenter
            }
            GameText {
                width: parent.width
                text: Theme.words("chest_ready")
                color: Theme.textOnIvorySoft
                font.pixelSize: 30
                wrapMode: Text.Wrap
            }
            GameText {
                width: parent.width
                text: root.screen.cliamReadyLevelText
                color: Theme.textOnIvory
                font.pixelSize: 56
            }
        }
        GameButton {
            id: open

            visible: root.screen.ready
            enabled: !root.screen.claiming
            text: Theme.words("open_chest")
            title: true
            kind: "reward"
            fontSize: 48
            width: 372
            height: 148
            anchors { right: parent.right; rightMargin: 32; verticalCenter: chest.verticalCenter }
            onClicked: root.screen.ClaimButton()
        }
        GameText {
            visible: !root.screen.ready
            text: Theme.words("no_chest_ready")
            color: Theme.textOnIvory
            font.pixelSize: 38
            wrapMode: Text.Wrap
            anchors {
                left: chest.right
                leftMargin: 24
                right: parent.right
                rightMargin: 48
                verticalCenter: chest.verticalCenter
            }
        }
    }
}
