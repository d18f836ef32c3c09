import QtQuick
import Ludo

// What helping a clan mate brings: experience flies to the player, then to the clan; and sometimes a new level.
Item {
    id: root

    required property DonationExperience experience

    Item {
        visible: root.experience.progressionbar
        width: 1032
        height: 148
        y: 34
        anchors.horizontalCenter: parent.horizontalCenter

        Rectangle {
            anchors.fill: parent
            radius: 74
            color: "#101a5e"
            border { width: Theme.contour; color: Theme.ink }
        }
        ProgressBar {
            value: root.experience.progress
            text: root.experience.progressionbarText
            height: 64
            anchors {
                left: star.right
                leftMargin: -28
                right: parent.right
                rightMargin: 40
                verticalCenter: parent.verticalCenter
            }
            Behavior on value {
                enabled: root.experience.progressionbar
                NumberAnimation { duration: 400; easing.type: Easing.OutCubic }
            }
        }
        LevelStar {
            id: star

            source: root.experience.levelStar
            level: root.experience.playerLevel
            width: 136
            anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter }
        }
    }
    component Xp: FlyingTokens {
        from: Qt.point(root.width / 2, root.height * 0.6)
        to: Qt.point(Theme.rightToLeft ? root.width - 100 : 100, 108)
        targetContent: star
    }
    Xp { generator: root.experience.userXpGenerator; picture: "qrc:/assets/pictures/sprites/XP.svg" }
    Xp { generator: root.experience.groupXpGenerator; picture: "qrc:/assets/pictures/sprites/ClanXP.svg" }

    Seldom {  // a new level
        shown: root.experience.levelUpSection
        anchors { fill: parent; bottomMargin: -184 }
        Rectangle {
            color: "#ec050726"

            MouseArea { anchors.fill: parent }
            Rays { width: 1200; anchors.centerIn: next }
            LevelStar {
                id: next

                source: root.experience.levelStarImage
                level: root.experience.levelNumber
                width: 440
                anchors { centerIn: parent; verticalCenterOffset: -140 }
            }
            LevelStar {
                id: last

                source: root.experience.levelStarImageOld
                level: root.experience.levelNumberOld
                width: 440
                anchors.centerIn: next
            }
            SequentialAnimation {
                running: root.experience.levelUpSection
                PropertyAction { target: next; property: "scale"; value: 0 }
                PropertyAction { target: last; properties: "scale"; value: 1 }
                PropertyAction { target: last; properties: "rotation"; value: 0 }
                PauseAnimation { duration: 500 }
                NumberAnimation { target: last; property: "rotation"; to: 20; duration: 160 }
                ParallelAnimation {
                    NumberAnimation { target: last; property: "scale"; to: 0; duration: 220; easing.type: Easing.InBack }
                    NumberAnimation { target: last; property: "rotation"; to: 180; duration: 220 }
                }
                NumberAnimation {
                    target: next
                    property: "scale"
                    to: 1
                    duration: 520
                    easing.type: Easing.OutElastic
                    easing.period: 0.55
                }
            }
            GameText {
                title: true
                text: Theme.words("level_up")
                font.pixelSize: 64
                lip: Theme.ink
                anchors { horizontalCenter: parent.horizontalCenter; bottom: next.top; bottomMargin: 72 }
            }
            GameButton {
                text: Theme.words("great")
                title: true
                fontSize: 52
                width: 640
                height: 148
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 272 }
                onClicked: root.experience.OnLevelUpButton()
            }
        }
    }
}
