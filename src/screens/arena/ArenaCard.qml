import QtQuick
import Ludo

// An arena on offer: what it costs and what the winner takes. The one in the middle can be entered.
Item {
    id: root

    required property ArenaCell row
    property bool current: false
    property bool voice: true
    signal clicked

    width: 640
    height: 920
    scale: current ? 1 : 0.86
    opacity: current ? 1 : 0.7
    Behavior on scale { NumberAnimation { duration: Theme.moveTime; easing.type: Easing.OutCubic } }
    Behavior on opacity { NumberAnimation { duration: Theme.moveTime } }

    Enamel {
        anchors.fill: parent
        paint: "ivory"
        radius: Theme.radiusLarge
        glossy: false
        sunk: touch.pressed && root.current

        Niche {
            id: niche

            paint: root.row.isGrey ? "steel" : "lapis"
            width: 500
            height: 500
            y: 24
            anchors.horizontalCenter: parent.horizontalCenter

            Picture {
                source: root.row.icon
                width: 300
                height: 300
                opacity: root.row.isGrey ? 0.5 : 1
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 52 }
            }
            Picture { visible: root.row.lockText; name: "lock"; width: 120; height: 120; anchors { centerIn: parent; verticalCenterOffset: 40 } }
        }
        GameText {
            id: name

            title: true
            text: root.row.title
            color: Theme.textOnIvory
            font.pixelSize: Theme.textTitle
            anchors { horizontalCenter: parent.horizontalCenter; top: niche.bottom; topMargin: 4 }
        }
        Row {
            id: prize

            spacing: 12
            anchors { horizontalCenter: parent.horizontalCenter; top: name.bottom; topMargin: 4 }
            GameText { text: Theme.words("prize"); color: Theme.textOnIvorySoft; anchors.verticalCenter: parent.verticalCenter }
            Picture { name: root.row.isGemPrize ? "gem" : "coin"; width: 56; height: 56 }
            GameText { text: root.row.prizeText; color: Theme.textOnIvory; font.pixelSize: 44; anchors.verticalCenter: parent.verticalCenter }
        }
        Row {
            visible: root.row.crcAmountText
            spacing: 8
            anchors { horizontalCenter: parent.horizontalCenter; top: prize.bottom }
            Picture { source: root.row.crcIcon; width: 40; height: 40; anchors.verticalCenter: parent.verticalCenter }
            GameText {
                text: root.row.crcAmountText
                color: Theme.enamel.emerald[3]
                font.pixelSize: Theme.textSmall
                anchors.verticalCenter: parent.verticalCenter
            }
        }
        GameButton {
            enabled: !root.row.isGrey
            text: root.row.lockText || root.row.entryFeeText
            icon: root.row.lockText ? "" : "coin"
            width: 480
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 36 }
        }
        Row {
            visible: !root.row.isGrey
            spacing: 8
            anchors { right: niche.right; top: niche.top; margins: 8 }
            Picture { name: root.voice ? "mic" : "mic-off"; width: 56; height: 56 }
        }
    }
    MouseArea { id: touch; anchors.fill: parent; onClicked: root.clicked() }
}
