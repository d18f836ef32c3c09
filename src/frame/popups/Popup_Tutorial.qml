import QtQuick
import Ludo

// A feature explained in a few steps that fly in one after another. A touch anywhere closes it.
PopupLayer {
    id: root

    required property Popup_Tutorial screen

    // What flies in: from far away and out of nothing, 0.2 s after the one before it.
    component Flying: Item {
        id: flying

        property int turn
        property real gone: 1

        transform: Translate { x: flying.gone * 1500 }
        scale: 0
        SequentialAnimation {
            running: true
            PauseAnimation { duration: flying.turn * 200 }
            ParallelAnimation {
                NumberAnimation { target: flying; property: "gone"; to: 0; duration: 200; easing.type: Easing.OutBack }
                NumberAnimation { target: flying; property: "scale"; to: 1; duration: 100; easing.type: Easing.OutBack }
            }
        }
    }

    popup: screen
    MouseArea { anchors.fill: parent; onClicked: root.screen.Close() }

    Column {
        spacing: 36
        anchors.centerIn: parent

        Flying {
            turn: 0
            width: 1000
            height: 168
            TitlePlate { text: root.screen.titleText; width: 800; anchors.centerIn: parent }
        }
        Repeater {
            model: root.screen.steps
            Flying {
                id: step

                required property int index
                required property var modelData
                readonly property string paint: Theme.seatNiches[index % 4]

                turn: index + 1
                width: 1000
                height: 300

                Enamel { anchors.fill: parent; paint: "ivory"; radius: Theme.radiusLarge; glossy: false }
                Item {
                    id: stage

                    width: 334
                    height: 253
                    anchors { left: parent.left; leftMargin: 20; top: parent.top; topMargin: 18 }
                    Picture { name: "niche-seat-" + step.paint; anchors.fill: parent }
                    Picture {
                        source: step.modelData.icon
                        width: 164
                        height: 164
                        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 22 }
                    }
                }
                Picture {
                    name: "star"
                    width: 104
                    height: 104
                    anchors { left: parent.left; leftMargin: -20; top: parent.top; topMargin: -24 }
                    GameText {
                        text: step.modelData.indexString
                        color: "#5a2a08"
                        font.pixelSize: 46
                        anchors { centerIn: parent; verticalCenterOffset: -3 }
                    }
                }
                GameText {
                    text: step.modelData.text
                    color: Theme.textOnIvory
                    font.pixelSize: 38
                    wrapMode: Text.Wrap
                    lineHeight: Theme.rightToLeft ? 0.86 : 1
                    anchors {
                        left: stage.right
                        leftMargin: 32
                        right: parent.right
                        rightMargin: 36
                        verticalCenter: parent.verticalCenter
                        verticalCenterOffset: -4
                    }
                }
            }
        }
        Flying {
            turn: root.screen.steps.length + 1
            width: 1000
            height: 112
            PanelBackground {  // whatever lies beneath stays apart
                lit: false
                width: exit.implicitWidth + 96
                height: parent.height
                anchors.horizontalCenter: parent.horizontalCenter
            }
            GameText {
                id: exit

                text: root.screen.exitText
                font.pixelSize: 42
                anchors.centerIn: parent
                Swell {}
            }
        }
    }
}
