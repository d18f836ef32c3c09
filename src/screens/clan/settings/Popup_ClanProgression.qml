import QtQuick
import Ludo

// The clan's way up: emblem after emblem, and beside each what that level brings to everybody.
PopupLayer {
    id: root

    required property Popup_ClanProgression screen

    popup: screen

    PopupFrame {
        title: Theme.words("level_path")
        width: 1032
        height: root.height - 176
        anchors { centerIn: parent; verticalCenterOffset: 20 }
        onClosed: root.screen.Close()

        Item {
            id: description

            width: parent.width
            height: 272
            Picture { name: "carpet-quiet"; width: 856; height: 300; y: -14 }
            ClanEmblem {
                id: crest

                size: ClanEmblem.Four
                avatar: root.screen.groupAvatar
                level: root.screen.groupLevel
                anchors { left: parent.left; leftMargin: 24; verticalCenter: parent.verticalCenter }
            }
            Column {
                spacing: 8
                anchors {
                    left: crest.right
                    leftMargin: 12
                    right: parent.right
                    rightMargin: 76
                    verticalCenter: parent.verticalCenter
                }
                GameText {
                    text: root.screen.groupNameText
                    font.pixelSize: 48
                    lip: Theme.ink
                    width: parent.width
                    height: 80
                }
                ProgressBar {
                    value: root.screen.slider
                    text: root.screen.progressText
                    width: parent.width
                    height: 60
                }
            }
        }
        Flickable {
            id: view

            clip: true
            contentHeight: path.height + 48
            anchors {
                left: parent.left
                right: parent.right
                top: description.bottom
                topMargin: 16
                bottom: parent.bottom
                bottomMargin: -28
            }
            onHeightChanged: if (height > 0) later.start()

            Timer { id: later; interval: 0; onTriggered: view.scrollToItem() }

            function scrollToItem() {
                const cell = cells.itemAt(root.screen.scrollTo)
                if (!cell) return
                slide.to = Math.max(0, Math.min(contentHeight - height, cell.y + cell.height / 2 - height / 2))
                slide.restart()
            }

            NumberAnimation on contentY { id: slide; running: false; duration: 1500; easing.type: Easing.OutCubic }

            Column {
                id: path

                width: parent.width
                y: 24
                Repeater {
                    id: cells

                    model: root.screen.levels
                    Item {
                        id: cell

                        required property int index
                        required property var modelData
                        readonly property int dots: modelData.rewards.length + 1
                        readonly property bool passed: modelData.unlocked && !modelData.current

                        width: path.width
                        height: Math.max(144 + dots * 36, modelData.rewards.length * 140 + 16)

                        Repeater {  // the way to the next one
                            model: cell.index < root.screen.levels.length - 1 ? cell.dots : 0
                            Rectangle {
                                required property int index

                                width: 22
                                height: 22
                                radius: 11
                                color: cell.passed ? Theme.textEarned : "#cdb68c"
                                border {
                                    width: 3
                                    color: cell.passed ? Theme.enamel.gold[3] : "#a98f63"
                                }
                                anchors {
                                    horizontalCenter: stand.horizontalCenter
                                    top: stand.bottom
                                    topMargin: (cell.height - 144) * (index + 0.5) / cell.dots - 8
                                }
                            }
                        }
                        Item {
                            id: stand

                            width: 176
                            height: 140
                            anchors.left: parent.left
                            Picture {
                                visible: cell.modelData.current
                                name: "glow"
                                width: 212
                                height: 212
                                anchors.centerIn: parent
                                Swell { by: 0.2 }
                            }
                            ClanEmblem {
                                avatar: root.screen.groupAvatar
                                level: cell.modelData.level
                                opacity: cell.modelData.unlocked ? 1 : 0.5
                                scale: cell.modelData.current ? 1.3 : 1.1
                                anchors.centerIn: parent
                            }
                            Picture {
                                visible: !cell.modelData.unlocked
                                name: "lock"
                                width: 64
                                height: 64
                                anchors.centerIn: parent
                            }
                        }
                        Column {
                            spacing: 12
                            anchors {
                                left: stand.right
                                leftMargin: 16
                                right: parent.right
                                top: parent.top
                                topMargin: 6
                            }
                            Repeater {
                                model: cell.modelData.rewards
                                Item {
                                    id: reward

                                    required property var modelData

                                    width: parent.width
                                    height: 128
                                    RowPlate { kind: cell.modelData.unlocked ? "earned" : "closed" }
                                    Picture {
                                        id: thing

                                        source: reward.modelData.rewardIcon
                                        width: 100
                                        height: 100
                                        opacity: cell.modelData.unlocked ? 1 : 0.6
                                        anchors {
                                            left: parent.left
                                            leftMargin: 18
                                            verticalCenter: parent.verticalCenter
                                            verticalCenterOffset: -3
                                        }
                                    }
                                    GameText {
                                        text: reward.modelData.titleReward
                                        color: cell.modelData.unlocked ? Theme.textOnIvory : Theme.textOnIvorySoft
                                        font.pixelSize: 32
                                        wrapMode: Text.Wrap
                                        maximumLineCount: 2
                                        anchors {
                                            left: thing.right
                                            leftMargin: 18
                                            right: count.left
                                            rightMargin: 12
                                            verticalCenter: parent.verticalCenter
                                            verticalCenterOffset: -3
                                        }
                                    }
                                    GameText {
                                        id: count

                                        text: reward.modelData.count
                                        color: cell.modelData.unlocked ? Theme.enamel.emerald[2] : Theme.textOnIvorySoft
                                        font.pixelSize: 52
                                        anchors {
                                            right: parent.right
                                            rightMargin: 32
                                            verticalCenter: parent.verticalCenter
                                            verticalCenterOffset: -3
                                        }
                                    }
                                }
                            }
                        }
                    }
                }
            }
        }
    }
}
