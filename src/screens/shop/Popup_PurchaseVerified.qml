import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_PurchaseVerified screen

    popup: screen

    Rays { width: 1500; opacity: 0.5; anchors.centerIn: parent }
    PopupFrame {
        title: Theme.words("bought")
        closable: false
        height: 232 + body.height
        anchors.centerIn: parent

        Column {
            id: body

            width: parent.width
            spacing: 16

            Item {
                width: parent.width
                height: 190
                Picture {
                    name: "check"
                    width: 188
                    height: 188
                    anchors.centerIn: parent
                    SequentialAnimation on scale {
                        NumberAnimation {
                            from: 0
                            to: 1
                            duration: 420
                            easing.type: Easing.OutBack
                            easing.overshoot: 2.4
                        }
                    }
                }
                Sparks {
                    id: joy

                    paints: ["gold", "turquoise", "ruby"]
                    count: 24
                    reach: 560
                    anchors.centerIn: parent
                }
                Timer { interval: 260; running: true; onTriggered: joy.burst() }
            }
            Repeater {
                model: root.screen.rewardsContent
                Item {
                    id: line

                    required property RewardItem row
                    required property int index

                    visible: line.row.icon != ""
                    width: 760
                    height: 132
                    transform: Translate { id: slide }
                    SequentialAnimation {
                        running: true
                        PropertyAction { target: line; property: "opacity"; value: 0 }
                        PauseAnimation { duration: 300 + line.index * 100 }
                        ParallelAnimation {
                            NumberAnimation { target: line; property: "opacity"; to: 1; duration: 160 }
                            NumberAnimation {
                                target: slide
                                property: "y"
                                from: 60
                                to: 0
                                duration: 320
                                easing.type: Easing.OutBack
                            }
                        }
                    }
                    RowPlate {}
                    Row {
                        spacing: 28
                        anchors {
                            horizontalCenter: parent.horizontalCenter
                            verticalCenter: parent.verticalCenter
                            verticalCenterOffset: -3
                        }
                        Picture {
                            source: line.row.icon
                            width: 112
                            height: 112
                            anchors.verticalCenter: parent.verticalCenter
                        }
                        GameText {
                            text: line.row.amount
                            color: Theme.textOnIvory
                            font.pixelSize: 60
                            anchors.verticalCenter: parent.verticalCenter
                        }
                    }
                }
            }
            Item { width: 1; height: 12 }
            GameButton {
                title: true
                text: Theme.words("open_chest")
                kind: "reward"
                fontSize: 50
                width: 560
                height: 144
                anchors.horizontalCenter: parent.horizontalCenter
                onClicked: root.screen.OpenButton()
            }
        }
    }
}
