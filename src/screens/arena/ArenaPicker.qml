import QtQuick
import Ludo

// The arenas of the chosen mode, swiped through one by one.
Item {
    id: root

    required property ArenaSection section
    readonly property ArenaScrollCtrl picker: section.picker

    visible: section.shown

    IconButton {
        icon: "back"
        pointsBack: true
        anchors { left: parent.left; leftMargin: Theme.margin; verticalCenter: title.verticalCenter }
        onClicked: root.section.BackButtonClick()
    }
    GameText {
        id: title

        title: true
        text: root.section.isMaintenance ? Theme.text("Maintenance", "arena_under_reconstruction")
            : Theme.words(root.section.onlinePlayerNumber === 2 ? "two_players" : "four_players")
        font.pixelSize: root.section.isMaintenance ? Theme.textBody : 64
        lip: Theme.ink
        width: Math.min(implicitWidth, 760)
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top }
        MouseArea { enabled: root.section.isMaintenance; anchors.fill: parent; onClicked: root.section.OnMaintenanceInfoClick() }
    }
    Loader {  // a list that was moved doesn't find back to the first card: each set of cards gets a new one
        id: list

        width: parent.width
        height: 960
        anchors { top: title.bottom; topMargin: 40 + (root.height - 1400) * 0.3 }
        active: root.section.shown && root.picker.isFilled
        sourceComponent: cards
    }
    Component {
        id: cards

        ListView {
            orientation: ListView.Horizontal
            snapMode: ListView.SnapOneItem
            highlightRangeMode: ListView.StrictlyEnforceRange
            highlightMoveDuration: 350
            preferredHighlightBegin: (width - 640) / 2
            preferredHighlightEnd: (width + 640) / 2
            model: root.picker.cells
            onCurrentIndexChanged: if (root.section.shown) root.picker.UpdateSelection(currentIndex)
            delegate: ArenaCard {
                id: card

                required property int index

                current: index === root.picker.selectedIndex
                voice: root.picker.isVoiceChatEnabled
                onClicked: root.picker.SelectCell(card.index)
            }
        }
    }
    Row {
        scale: root.picker.voiceChatToggle ? 1 : 0
        spacing: 24
        anchors { horizontalCenter: parent.horizontalCenter; top: list.bottom; topMargin: 40 }
        Behavior on scale { NumberAnimation { duration: 200 } }
        GameText {
            text: Theme.text("General", root.picker.isVoiceChatEnabled ? "with_voice_chat" : "no_vice_chat")
            anchors.verticalCenter: parent.verticalCenter
        }
        Toggle { on: root.picker.isVoiceChatEnabled; onToggled: root.section.SelectVoiceChatMode(!on) }
    }
    Rectangle {  // the way in takes a moment
        visible: root.section.loading
        x: -root.x
        y: -root.y
        width: 1080
        height: Theme.stageHeight
        color: Theme.dim
        Picture {
            name: "dice"
            width: 200
            height: 200
            anchors.centerIn: parent
            RotationAnimation on rotation { running: root.section.loading; loops: Animation.Infinite; from: 0; to: 360; duration: 1200 }
        }
        MouseArea { anchors.fill: parent }
    }
}
