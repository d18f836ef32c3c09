import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_DailyLoginReward screen
    property bool seen: false

    // Pops in when the popup is first seen.
    component Pop: SequentialAnimation {
        id: pop

        required property Item target
        required property bool seen
        property int after
        property int time: 500

        running: seen
        PropertyAction { target: pop.target; property: "scale"; value: 0 }
        PauseAnimation { duration: 500 + pop.after }
        NumberAnimation {
            target: pop.target
            property: "scale"
            to: 1
            duration: pop.time
            easing.type: Easing.OutBack
        }
    }

    component Day: Item {
        id: day

        required property int index
        required property DailyLoginRewardPresenter row
        property bool seen: false
        readonly property bool wide: index === 6
        readonly property string paint: row.isActive ? "gold" : row.isClaimed ? "steel" : wide ? "violet" : "lapis"

        width: wide ? 760 : 242
        height: wide ? 236 : 270

        Pop { target: day; seen: day.seen; after: 1000 + day.index * 200 }
        Rectangle {  // the lamp is on it
            id: halo

            visible: day.row.isActive
            anchors { fill: parent; margins: -11 }
            radius: Theme.radiusLarge + 6
            color: Theme.textEarned
            border { width: Theme.contour; color: Theme.ink }
            Swell { by: 0.04 }
        }
        Enamel {
            anchors.fill: parent
            paint: day.paint
            glossy: false

            Picture { visible: day.wide; name: "inlay"; width: 400; height: 178; y: 24 }
            Picture {
                visible: day.wide
                name: "inlay"
                width: 400
                height: 178
                x: parent.width - width
                y: 24
                mirror: true
            }
            Niche {
                visible: !day.wide
                paint: day.paint
                width: 204
                height: 204
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            }
        }
        GameText {
            text: Theme.words(`day_${day.index + 1}`)
            lip: Theme.enamel[day.paint][3]
            font.pixelSize: day.wide ? 52 : 34
            height: 52
            x: day.wide ? (Theme.rightToLeft ? parent.width - width - 48 : 48) : (parent.width - width) / 2
            y: day.wide ? 88 : 2
        }
        Row {  // one to three things, standing on the niche's ledge
            id: items

            readonly property int count: things.count

            visible: !day.row.showChest
            opacity: day.row.isClaimed ? 0.7 : 1
            spacing: count > 1 ? -14 : 0
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 30 }
            Repeater {
                id: things

                model: day.row.rewardIcons
                Item {
                    id: thing

                    required property DailyRewardIcon row

                    width: items.count > 1 ? 110 : 140
                    height: 150
                    Picture {
                        source: thing.row.image != "" ? thing.row.image : Theme.picture("gift")
                        width: parent.width
                        height: width
                        anchors { bottom: parent.bottom; bottomMargin: 22 }
                    }
                    AmountPill {
                        text: thing.row.text
                        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -18 }
                    }
                }
            }
        }
        Picture {
            visible: day.row.showChest
            source: "qrc:/assets/pictures/scenes/chest_4.svg"
            opacity: day.row.isClaimed ? 0.7 : 1
            width: 244
            height: 244
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 8 }
        }
        Picture {
            visible: day.row.isClaimed
            name: "check"
            width: 96
            height: 96
            anchors { centerIn: parent; verticalCenterOffset: 24 }
        }
    }

    popup: screen

    SequentialAnimation {  // it may open beneath others, and is first seen when they have closed
        running: root.opened
        PauseAnimation { duration: 10 }
        PropertyAction { target: root; property: "seen"; value: true }
    }

    PopupFrame {
        title: Theme.words("daily_login")
        closable: root.screen.closeButton
        height: 232 + body.height
        anchors { centerIn: parent; verticalCenterOffset: 16 }
        onClosed: root.screen.Close()

        Column {
            id: body

            width: parent.width
            spacing: 28

            Item {
                width: parent.width
                height: 232

                GameText {
                    text: Theme.words("days_active")
                    color: Theme.textOnIvory
                    font.pixelSize: 34
                    height: 44
                    anchors { left: parent.left; leftMargin: 8 }
                }
                Item {
                    id: bar

                    width: parent.width
                    height: 44
                    y: 128

                    ProgressBar {
                        width: parent.width - 72
                        height: parent.height
                        anchors.right: parent.right
                        paint: "turquoise"
                        value: Math.min(1, root.screen.daysActiveSlider / root.screen.daysActiveEnd)
                        transform: Scale { id: stretch; origin.x: Theme.rightToLeft ? bar.width - 72 : 0; xScale: 0 }
                    }
                    Picture {
                        id: mark

                        name: "check"
                        width: 84
                        height: 84
                        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                    }
                    Pop { target: mark; seen: root.seen; time: 700 }
                    SequentialAnimation {
                        running: root.seen
                        PauseAnimation { duration: 500 }
                        NumberAnimation {
                            target: stretch
                            property: "xScale"
                            to: 1
                            duration: 700
                            easing.type: Easing.OutQuad
                        }
                    }
                }
                Repeater {
                    model: root.screen.daysActiveRewards
                    Item {
                        id: goal

                        required property int index
                        required property DaysActiveRewardPresenter row
                        readonly property real way: 72 + (parent.width - 72) * row.days / root.screen.daysActiveEnd - 62

                        width: 124
                        height: 190
                        x: Theme.rightToLeft ? parent.width - way - width / 2 : way - width / 2
                        y: 52

                        Pop { target: goal; seen: root.seen; after: 50 + goal.index * 200 }
                        Picture {
                            visible: goal.row.isActive
                            name: "glow"
                            width: 264
                            height: 264
                            anchors.centerIn: chest
                        }
                        Picture {
                            visible: goal.row.isActive
                            name: "star"
                            width: 160
                            height: 160
                            anchors { centerIn: chest; verticalCenterOffset: -4 }
                            Swell { by: 0.2 }
                        }
                        Picture {
                            id: chest

                            source: `qrc:/assets/pictures/scenes/chest_${Math.min(goal.index + 1, 4)}.svg`
                            opacity: goal.row.isClaimed ? 0.7 : 1
                            width: 124
                            height: 124
                            y: 18
                        }
                        Picture {
                            visible: goal.row.isClaimed
                            name: "check"
                            width: 60
                            height: 60
                            anchors.centerIn: chest
                        }
                        GameText {
                            visible: !goal.row.isClaimed
                            text: Theme.number(goal.row.days)
                            color: Theme.textOnIvory
                            font.pixelSize: 38
                            height: 40
                            anchors { horizontalCenter: parent.horizontalCenter; top: chest.bottom; topMargin: 9 }
                        }
                    }
                }
            }
            Flow {
                width: parent.width
                spacing: 17
                Repeater { model: root.screen.dailyLoginRewards; Day { seen: root.seen } }
            }
            GameButton {
                id: claim

                text: Theme.words("claim")
                title: true
                kind: "reward"
                enabled: root.screen.claimButtonInteractable
                fontSize: 56
                width: parent.width
                height: 148
                onClicked: root.screen.ClaimReward()
                Pop { target: claim; seen: root.seen; after: 2900 }
            }
        }
    }
}
