import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_LevelUp screen

    component LevelBadge: Item {
        id: badge

        property url image
        property string number

        width: 460
        height: 460
        Picture { source: badge.image; anchors.fill: parent }
        GameText {
            text: badge.number
            color: "#fffdf4"
            lip: Theme.ink
            font.pixelSize: badge.width * 0.36
            anchors { centerIn: parent; verticalCenterOffset: badge.width * 0.01 }
        }
    }

    popup: screen

    GreatNiche {
        lanterns: false
        lightY: 740
        anchors {
            horizontalCenter: parent.horizontalCenter
            verticalCenter: parent.verticalCenter
            verticalCenterOffset: -40
        }

        GameText {
            title: true
            text: Theme.words("level_up")
            color: Theme.textEarned
            lip: Theme.ink
            font.pixelSize: 84
            scale: Math.min(1, 700 / width)
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 340 }
        }
        Timer { id: joy; running: root.screen.opened; interval: 15000 }
        Fan { excited: joy.running; x: 60; y: 1126 }
        Fan { who: "pomegranate"; excited: joy.running; after: 300; x: 660; y: 1126 }
        Sparks { id: sparks; x: 540; y: 740; count: 30; reach: 640; paints: ["gold", "turquoise", "ruby", "lapis"] }
        Repeater {  // the effect in the new badge's own picture
            model: 7
            Picture {
                id: spark

                required property int index

                source: root.screen.levelStarImage
                width: 84
                height: 84
                opacity: 0
                x: 498
                SequentialAnimation {
                    running: root.screen.opened
                    loops: 4
                    PauseAnimation { duration: 1100 + spark.index * 260 }
                    ParallelAnimation {
                        NumberAnimation {
                            target: spark
                            property: "y"
                            from: 1000
                            to: 420
                            duration: 1700
                            easing.type: Easing.OutQuad
                        }
                        NumberAnimation {
                            target: spark
                            property: "x"
                            from: 498
                            to: 498 + (spark.index % 2 ? 1 : -1) * (230 + 24 * spark.index)
                            duration: 1700
                            easing.type: Easing.OutQuad
                        }
                        NumberAnimation { target: spark; property: "rotation"; from: 0; to: 160; duration: 1700 }
                        SequentialAnimation {
                            NumberAnimation { target: spark; property: "opacity"; from: 0; to: 1; duration: 200 }
                            PauseAnimation { duration: 800 }
                            NumberAnimation { target: spark; property: "opacity"; to: 0; duration: 700 }
                        }
                    }
                }
            }
        }
        LevelBadge {
            id: old

            image: root.screen.levelStarImageOld
            number: root.screen.levelNumberTextOld
            x: 310
            y: 520
        }
        LevelBadge {
            id: now

            image: root.screen.levelStarImage
            number: root.screen.levelNumberText
            x: 310
            y: 520
            scale: 0
        }

        SequentialAnimation {
            running: root.screen.opened
            PauseAnimation { duration: 500 }
            ParallelAnimation {  // the old one makes room, on the side where the line begins
                NumberAnimation {
                    target: old
                    property: "x"
                    to: 310 + (Theme.rightToLeft ? 1 : -1) * 262
                    duration: 420
                    easing.type: Easing.InOutQuad
                }
                NumberAnimation { target: old; property: "y"; to: 748; duration: 420; easing.type: Easing.InOutQuad }
                NumberAnimation {
                    target: old
                    property: "scale"
                    to: 0.46
                    duration: 420
                    easing.type: Easing.InOutQuad
                }
                SequentialAnimation {
                    PauseAnimation { duration: 240 }
                    ScriptAction { script: sparks.burst() }
                    ParallelAnimation {
                        NumberAnimation {
                            target: now
                            property: "scale"
                            from: 0
                            to: 1
                            duration: 560
                            easing.type: Easing.OutBack
                            easing.overshoot: 2.4
                        }
                        NumberAnimation {
                            target: now
                            property: "rotation"
                            from: -180
                            to: 0
                            duration: 560
                            easing.type: Easing.OutCubic
                        }
                    }
                }
            }
        }
        GameButton {
            text: Theme.words("great")
            title: true
            fontSize: 60
            width: 560
            height: 160
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -36 }
            onClicked: root.screen.LevelUpButton()
        }
    }
}
