import QtQuick
import Ludo

// One pack of the chain. Only the first can be taken; the rest wait in the dark behind their locks.
Item {
    id: root

    required property RollingOfferPack row
    property string wall: "violet"
    property url background  // of the campaign, in place of the wall
    readonly property bool lit: row.takeable || row.busy || row.accepted
    signal clicked

    width: 364
    height: 308
    scale: row.leaving ? 0 : 1
    z: row.accepted ? 2 : 0
    Behavior on scale { NumberAnimation { duration: 600; easing.type: Easing.InBack } }
    SequentialAnimation on rotation {
        id: shake

        running: false
        NumberAnimation { to: -3; duration: 60 }
        NumberAnimation { to: 3; duration: 100 }
        NumberAnimation { to: -2; duration: 90 }
        NumberAnimation { to: 0; duration: 80 }
    }

    Connections {
        target: root.row
        function onRefused(): void { shake.restart() }
    }
    GoldRing { opacity: root.lit ? 1 : 0; Behavior on opacity { NumberAnimation { duration: 300 } } }
    Enamel {
        anchors.fill: parent
        paint: "ivory"
        radius: Theme.radius + 2
        glossy: false

        Picture { id: niche; name: "niche-pack-" + root.wall; x: 8; y: 8; width: 340; height: 188 }
        BannerFrame { visible: root.background != ""; source: root.background; anchors.fill: niche }
        Rectangle {
            anchors.fill: niche
            radius: 22
            color: "#0a1046"
            opacity: root.row.lockObject ? 0.52 : 0
            Behavior on opacity { NumberAnimation { duration: 600 } }
        }
        Row {
            id: rewards

            spacing: 4
            anchors { horizontalCenter: niche.horizontalCenter; bottom: niche.bottom }
            Repeater {
                id: things

                model: root.row.instantiatedRewards
                Item {
                    id: line

                    required property RollingOfferItem row
                    required property int index

                    width: Math.min(164, Math.floor(niche.width / things.count) - 5)
                    height: 176
                    Picture {
                        id: icon

                        source: line.row.picture
                        width: Math.min(124, parent.width - 8)
                        height: width
                        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 34 }
                    }
                    AmountPill {
                        text: line.row.amount
                        most: things.count > 1 ? parent.width : 300
                        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 2 }
                    }
                    transform: Translate { id: flight }
                    SequentialAnimation {  // one after another they jump up and are the player's
                        running: root.row.accepted
                        PauseAnimation { duration: 250 + line.index * 600 }
                        NumberAnimation { target: icon; property: "scale"; to: 1.5; duration: 100 }
                        NumberAnimation { target: icon; property: "scale"; to: 1.1; duration: 100 }
                        PauseAnimation { duration: 400 }
                        ParallelAnimation {
                            NumberAnimation {
                                target: flight
                                property: "y"
                                to: -220
                                duration: 700
                                easing.type: Easing.OutCubic
                            }
                            NumberAnimation { target: line; property: "opacity"; to: 0; duration: 600 }
                        }
                    }
                }
            }
        }
        GameButton {
            text: root.row.busy ? "" : root.row.price
            kind: !root.lit ? "quiet" : root.row.purchasable ? "primary" : "reward"
            fontSize: 36
            width: 324
            height: 88
            anchors { horizontalCenter: niche.horizontalCenter; bottom: parent.bottom; bottomMargin: 8 }
            onClicked: root.clicked()

            Waiting { visible: root.row.busy; width: 64 }
        }
    }
    Picture {  // the lock springs open (UnlockingAnimation)
        name: "lock"
        width: 92
        height: 92
        rotation: root.row.lockObject ? 0 : 40
        scale: root.row.lockObject ? 1 : 0
        anchors { right: parent.right; rightMargin: -14; top: parent.top; topMargin: -18 }
        Behavior on rotation { NumberAnimation { duration: 300 } }
        Behavior on scale { NumberAnimation { duration: 400; easing.type: Easing.InBack; easing.overshoot: 3 } }
    }
    Picture {  // points of the tournament come with what is bought
        visible: root.row.crcSticker
        source: "qrc:/assets/pictures/sprites/CRC.svg"
        width: 92
        height: 92
        rotation: -12
        anchors { left: parent.left; leftMargin: -18; top: parent.top; topMargin: -22 }
    }
    Picture {
        name: "check"
        width: 168
        height: 168
        scale: root.row.accepted ? 1 : 0
        anchors {
            horizontalCenter: parent.horizontalCenter
            verticalCenter: parent.verticalCenter
            verticalCenterOffset: 96
        }
        Behavior on scale { NumberAnimation { duration: 350; easing.type: Easing.OutBack; easing.overshoot: 2.6 } }
    }
}
