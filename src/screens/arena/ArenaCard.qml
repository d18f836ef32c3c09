import QtQuick
import Ludo

// An arena on offer: the city at night, what its winner takes, and the way in. `place` is where the card stands: 0 in
// the middle, -1 and 1 beside it. The finger moves it, and the card turns, shrinks and dims with it.
Item {
    id: root

    property ArenaCell row
    property bool voice: true
    property real place: 0
    readonly property real aside: Math.min(1, Math.abs(place))
    signal clicked
    signal infoClicked

    width: 720
    height: 1084
    scale: (1 - 0.14 * aside) * (touch.pressed && aside < 0.1 ? 0.975 : 1)
    rotation: 3 * Math.max(-1, Math.min(1, place))
    transformOrigin: Item.Bottom

    Picture { id: city; source: root.row.icon; width: 720; height: 960 }
    Repeater {  // stars over the city
        model: root.row.isGrey ? 0 : [[196, 250, 22], [470, 214, 30], [560, 330, 20], [300, 176, 18]]
        Picture {
            id: spark

            required property int index
            required property var modelData

            name: "twinkle"
            x: modelData[0]
            y: modelData[1]
            width: modelData[2] * 2
            height: width
            opacity: 0
            Moments { running: root.aside < 0.5; onCome: twinkle.start() }
            SequentialAnimation {
                id: twinkle

                PauseAnimation { duration: 500 + spark.index * 260 }
                ParallelAnimation {
                    NumberAnimation { target: spark; property: "opacity"; to: 1; duration: 420 }
                    NumberAnimation {
                        target: spark
                        property: "scale"
                        from: 0.3
                        to: 1
                        duration: 420
                        easing.type: Easing.OutBack
                    }
                }
                ParallelAnimation {
                    NumberAnimation { target: spark; property: "opacity"; to: 0; duration: 700 }
                    NumberAnimation { target: spark; property: "scale"; to: 0.3; duration: 700 }
                }
            }
        }
    }
    Rectangle {  // closed, or beside the chosen one
        x: 14
        y: 12
        width: 692
        height: 930
        radius: 52
        color: root.row.isGrey ? "#232c66" : "#070a33"
        opacity: root.row.isGrey ? 0.72 : 0.5 * root.aside
    }
    Picture {
        visible: root.row.lockText !== ""
        name: "lock"
        width: 236
        height: 236
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 336 }
    }

    TitlePlate { text: root.row.title; width: 616; y: 664; x: (parent.width - width) / 2 + 40 * root.place }
    Row {  // what the winner takes
        spacing: 16
        y: 800
        height: 100
        anchors.horizontalCenter: parent.horizontalCenter
        Picture {
            name: root.row.isGemPrize ? "gem" : "coin"
            width: 92
            height: 92
            anchors.verticalCenter: parent.verticalCenter
        }
        GameText {
            text: root.row.prizeText
            color: root.row.isGrey ? "#ffffff" : Theme.textEarned
            font.pixelSize: 64
            lip: Theme.ink
            anchors.verticalCenter: parent.verticalCenter
        }
    }

    GameButton {  // the way in
        enabled: !root.row.isGrey
        width: 560
        height: 148
        pressed: touch.pressed
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }

        Row {
            spacing: 14
            anchors { centerIn: parent; verticalCenterOffset: -5 }
            GameText {
                visible: root.row.lockText === ""
                text: Theme.words("entry")
                color: "#d6fff8"
                font.pixelSize: 34
                lip: Theme.enamel[root.row.isGrey ? "steel" : "turquoise"][3]
                anchors.verticalCenter: parent.verticalCenter
            }
            Picture {
                visible: root.row.lockText === ""
                name: "coin"
                width: 72
                height: 72
                anchors.verticalCenter: parent.verticalCenter
            }
            GameText {
                text: root.row.lockText || root.row.entryFeeText
                font.pixelSize: root.row.lockText ? 38 : 56
                lip: Theme.enamel[root.row.isGrey ? "steel" : "turquoise"][3]
                anchors.verticalCenter: parent.verticalCenter
            }
        }
    }

    MouseArea { id: touch; anchors.fill: parent; onClicked: root.clicked() }

    Rectangle {  // with voice, or without
        visible: !root.row.isGrey
        width: talk.width + 36
        height: 68
        radius: 34
        color: Theme.ink
        border { width: Theme.contour; color: Theme.enamel.night[0] }
        anchors { left: parent.left; leftMargin: 0; top: parent.top; topMargin: -16 }
        Row {
            id: talk

            spacing: 8
            anchors.centerIn: parent
            Picture {
                name: root.voice ? "mic" : "mic-off"
                width: 44
                height: 44
                anchors.verticalCenter: parent.verticalCenter
            }
            GameText {
                text: Theme.text("General", root.voice ? "with_voice_chat" : "no_vice_chat")
                font.pixelSize: 26
                anchors.verticalCenter: parent.verticalCenter
            }
        }
        MouseArea { anchors { fill: parent; margins: -12 } onClicked: root.infoClicked() }
    }
    PointsBadge {
        text: root.row.crcAmountText
        icon: root.row.crcIcon
        height: 68
        rotation: Theme.rightToLeft ? -5 : 5
        anchors { right: parent.right; rightMargin: -12; top: parent.top; topMargin: -20 }
    }
}
