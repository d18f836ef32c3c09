import QtQuick
import Ludo

// What the match has brought. A booster makes it crouch, hits it from below and raises its amount.
Item {
    id: root

    required property RewardItem row
    readonly property bool jump: row.jump
    property real lift: 0
    property real swell: 1

    width: 236
    height: 300
    Component.onCompleted: appear.start()
    onJumpChanged: if (jump) crouch.start(); else leap.start()

    Item {
        id: card

        anchors.fill: parent
        transform: [
            Scale { origin { x: 118; y: 300 } xScale: 2 - root.swell; yScale: root.swell },
            Translate { y: -root.lift }
        ]
        Enamel { anchors.fill: parent; paint: "ivory"; glossy: false }
        Niche { id: niche; paint: "violet"; x: 14; y: 14; width: 208; height: 208 }
        Picture {
            id: icon

            source: root.row.icon
            width: 140
            height: 140
            anchors { horizontalCenter: niche.horizontalCenter; bottom: niche.bottom; bottomMargin: 18 }
        }
        GameText {
            id: amount

            text: root.row.amount
            color: Theme.textOnIvory
            font.pixelSize: 50
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 24
            width: parent.width - 32
            horizontalAlignment: Text.AlignHCenter
            anchors {
                horizontalCenter: parent.horizontalCenter
                verticalCenter: niche.bottom
                verticalCenterOffset: 33
            }
        }
        Picture {  // the booster's stamp
            id: stamp

            source: "qrc:/assets/pictures/scenes/offer_badge_1.svg"
            width: 108
            height: 108
            opacity: 0
            anchors {
                horizontalCenter: parent.right
                horizontalCenterOffset: -16
                verticalCenter: parent.top
                verticalCenterOffset: 16
            }
            GameText {
                text: root.row.effectiveAmount
                color: "#fffdf4"
                lip: Theme.enamel.ruby[3]
                font.pixelSize: 34
                anchors { centerIn: parent; verticalCenterOffset: -4 }
            }
        }
    }
    Burst { id: burst; cell: 76 }

    ParallelAnimation {
        id: appear

        NumberAnimation { target: root; property: "scale"; from: 0; to: 1; duration: 350; easing.type: Easing.OutBack }
        NumberAnimation {
            target: icon
            property: "anchors.bottomMargin"
            from: 120
            to: 18
            duration: 260
            easing.type: Easing.InQuad
        }
    }
    NumberAnimation { id: crouch; target: root; property: "swell"; to: 0.88; duration: 480; easing.type: Easing.InQuad }
    ParallelAnimation {
        id: leap

        ScriptAction { script: burst.play(Qt.point(0.55, 0.9), "gold") }  // in its middle
        SequentialAnimation {
            NumberAnimation { target: root; property: "lift"; to: 84; duration: 160; easing.type: Easing.OutQuad }
            NumberAnimation { target: root; property: "lift"; to: 0; duration: 180; easing.type: Easing.InQuad }
        }
        SequentialAnimation {
            NumberAnimation { target: root; property: "swell"; to: 1.08; duration: 120 }
            PauseAnimation { duration: 200 }
            NumberAnimation { target: root; property: "swell"; to: 0.94; duration: 60 }
            NumberAnimation {
                target: root
                property: "swell"
                to: 1
                duration: 240
                easing.type: Easing.OutBack
                easing.overshoot: 3
            }
        }
        SequentialAnimation {
            NumberAnimation {
                target: stamp
                property: "opacity"
                from: 0
                to: root.row.effectiveAmount ? 1 : 0
                duration: 60
            }
            NumberAnimation {
                target: stamp
                property: "scale"
                from: 2.2
                to: 1
                duration: 240
                easing.type: Easing.OutBack
            }
        }
        SequentialAnimation {
            NumberAnimation { target: amount; property: "scale"; to: 1.3; duration: 120 }
            NumberAnimation { target: amount; property: "scale"; to: 1; duration: 320; easing.type: Easing.OutBack }
        }
    }
}
