import QtQuick
import Ludo

Item {
    id: root

    required property Panel_LuckyWheel screen
    readonly property WheelBoard board: screen.wheelBoard
    readonly property real spare: height - 1920
    readonly property bool landed: board.landed
    onLandedChanged: {
        if (!landed) return
        sparks.burst()
        rim.steps = 60
    }

    Backdrop { name: "night" }

    GreatNiche {
        id: stage

        lanterns: false
        lightY: 724
        y: -24 + root.spare * 0.7

        Picture { name: "trestle"; width: 600; height: 800; x: 240; y: 700 }
        Fan { excited: root.screen.spinning || root.landed; x: -4; y: 1128 }
        Fan { who: "pomegranate"; excited: root.screen.spinning || root.landed; after: 300; x: 724; y: 1128 }
        Item {
            id: wheel

            width: 980
            height: 980
            anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.top; verticalCenterOffset: 724 }

            Item {
                rotation: root.board.rotation
                anchors.fill: parent
                Picture { source: "qrc:/assets/pictures/scenes/wheel_face.svg"; anchors.fill: parent }
                Repeater {
                    model: root.screen.items
                    Item {
                        id: slot

                        required property int index
                        required property LuckyWheelItemPresenter row

                        anchors.fill: parent
                        rotation: index * root.board.slotAngle

                        Item {
                            id: item

                            width: 180
                            height: 220
                            y: 110
                            anchors.horizontalCenter: parent.horizontalCenter

                            Picture {
                                source: slot.row.rewardTypeImage
                                width: 138
                                height: 138
                                anchors.horizontalCenter: parent.horizontalCenter
                            }
                            GameText {
                                text: slot.row.rewardAmountText
                                color: slot.index % 2 ? Theme.textOnIvory : "#fffdf4"
                                lip: slot.index % 2 ? "transparent" : Theme.ink
                                font.pixelSize: 56
                                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 122 }
                            }
                            SequentialAnimation on scale {  // the slots fill one after the other
                                PropertyAction { value: 0 }
                                PauseAnimation { duration: 100 * Math.max(0, slot.index) }
                                NumberAnimation { to: 1; duration: 100 }
                            }
                        }
                        SequentialAnimation {  // won
                            running: root.landed && slot.index === root.board.index
                            loops: 4
                            NumberAnimation {
                                target: item
                                property: "scale"
                                to: 1.28
                                duration: 180
                                easing.type: Easing.OutQuad
                            }
                            NumberAnimation {
                                target: item
                                property: "scale"
                                to: 1
                                duration: 220
                                easing.type: Easing.InOutQuad
                            }
                        }
                    }
                }
            }
            Picture {  // its lamps run while the board turns, and now and then: one step is one place of the rim
                id: rim

                property int steps: 0  // still to go

                source: "qrc:/assets/pictures/scenes/wheel_rim.svg"
                anchors.fill: parent
                Moments { onCome: rim.steps = 12 }
                Timer {
                    running: root.screen.spinning || rim.steps > 0
                    repeat: true
                    interval: 90
                    onTriggered: {
                        rim.rotation = (rim.rotation + 7.5) % 22.5
                        rim.steps -= 1
                    }
                }
            }
            Repeater {  // sparkles fly along while the board has its speed
                model: 10
                Picture {
                    required property int index
                    readonly property real angle: index * 0.628 + root.board.rotation * Math.PI / 360

                    name: "twinkle"
                    width: 64
                    height: 64
                    x: 458 + 400 * Math.cos(angle)
                    y: 458 + 400 * Math.sin(angle)
                    scale: 0.6 + (index % 3) * 0.25
                    opacity: root.board.looping ? 1 : 0
                    Behavior on opacity { NumberAnimation { duration: 1000 } }
                }
            }
            Sparks { id: sparks; x: 490; y: 160; count: 28; reach: 620; paints: ["gold", "turquoise", "ruby", "lapis"] }
            Picture {
                id: pointer

                source: "qrc:/assets/pictures/scenes/wheel_pointer.svg"
                width: 150
                height: 180
                y: -62
                transformOrigin: Item.Top
                anchors.horizontalCenter: parent.horizontalCenter
                SequentialAnimation on rotation {  // knocked by the spokes
                    running: root.screen.spinning && !root.landed
                    loops: Animation.Infinite
                    alwaysRunToEnd: true
                    NumberAnimation { to: -14; duration: 50 }
                    NumberAnimation { to: 0; duration: 90; easing.type: Easing.OutBack }
                }
            }
        }
    }

    GameButton {
        id: spin

        enabled: root.screen.spinButtonEnabled
        width: 720
        height: 216
        anchors { horizontalCenter: parent.horizontalCenter; top: stage.bottom; topMargin: -92 }
        onClicked: root.screen.SpinLuckyWheel()

        GameText {
            title: true
            text: Theme.words("spin")
            font.pixelSize: 76
            lip: Theme.enamel[spin.enabled ? "turquoise" : "steel"][3]
            anchors {
                horizontalCenter: parent.horizontalCenter
                verticalCenter: parent.verticalCenter
                verticalCenterOffset: -42
            }
        }
        GameText {
            visible: root.screen.freeLabel || root.screen.costText
            text: root.screen.freeLabel ? Theme.words("free_spin") : root.screen.costText
            color: root.screen.freeLabel ? Theme.textEarned : "#fffdf4"
            lip: Theme.enamel[spin.enabled ? "turquoise" : "steel"][3]
            font.pixelSize: 38
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 22 }
        }
        Row {
            visible: root.screen.secondaryLabel
            spacing: 12
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 12 }
            Picture {
                source: root.screen.tokenIcon
                width: 56
                height: 56
                anchors.verticalCenter: parent.verticalCenter
            }
            GameText {
                text: root.screen.tokenAmount
                lip: Theme.enamel[spin.enabled ? "turquoise" : "steel"][3]
                font.pixelSize: 48
                anchors.verticalCenter: parent.verticalCenter
            }
        }
        Swell { running: spin.enabled; by: 0.05 }
    }
    Row {
        visible: root.screen.timerShown
        spacing: 14
        anchors { horizontalCenter: parent.horizontalCenter; top: spin.bottom; topMargin: 20 }
        GameText {
            text: Theme.words("next_free_spin")
            color: Theme.textOnNightSoft
            anchors.verticalCenter: parent.verticalCenter
        }
        TimeLeft { text: root.screen.timerText }
    }
    IconButton {
        visible: root.screen.closeButton
        icon: "close"
        paint: "ruby"
        anchors { right: parent.right; top: parent.top; margins: Theme.margin }
        onClicked: root.screen.Close()
    }
    LoadingCover { visible: root.screen.loading }
}
