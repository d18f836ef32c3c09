import QtQuick
import Ludo

// The arenas of the chosen mode, swiped through one by one, under the home screen's header.
Item {
    id: root

    required property ArenaSection section
    readonly property ArenaScrollCtrl picker: section.picker
    readonly property real spare: height - 1920

    visible: section.shown

    IconButton {
        icon: "back"
        pointsBack: true
        z: 10  // the way in can be given up
        anchors { left: parent.left; leftMargin: Theme.margin; verticalCenter: title.verticalCenter }
        onClicked: root.section.BackButtonClick()
    }
    GameText {
        id: title

        title: true
        text: root.section.isMaintenance ? Theme.text("Maintenance", "arena_under_reconstruction")
            : Theme.words(root.section.onlinePlayerNumber === 2 ? "two_players" : "four_players")
        font.pixelSize: root.section.isMaintenance ? Theme.textBody : 68
        lip: Theme.ink
        width: Math.min(implicitWidth, 760)
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
        y: 264 + root.spare * 0.2
        anchors.horizontalCenter: parent.horizontalCenter
        MouseArea {
            enabled: root.section.isMaintenance
            anchors.fill: parent
            onClicked: root.section.OnMaintenanceInfoClick()
        }
    }
    Loader {  // a list that was moved doesn't find back to the first card: each set of cards gets a new one
        id: list

        width: parent.width
        height: 1240
        y: 372 + root.spare * 0.42
        active: root.section.shown && root.picker.isFilled
        sourceComponent: cards
    }
    Component {
        id: cards

        ListView {
            id: view

            orientation: ListView.Horizontal
            snapMode: ListView.SnapOneItem
            highlightRangeMode: ListView.StrictlyEnforceRange
            highlightMoveDuration: 350
            preferredHighlightBegin: (width - 720) / 2
            preferredHighlightEnd: (width + 720) / 2
            spacing: -24
            model: root.picker.cells
            onCurrentIndexChanged: if (root.section.shown) root.picker.UpdateSelection(currentIndex)
            delegate: Item {
                id: slot

                required property int index
                required property var modelData

                width: 720
                height: 1240
                z: ListView.isCurrentItem ? 1 : 0
                ArenaCard {
                    row: slot.modelData
                    voice: root.picker.isVoiceChatEnabled
                    place: (slot.x - view.contentX - view.preferredHighlightBegin) / 696
                    y: 60
                    onClicked: root.picker.SelectCell(slot.index)
                    onInfoClicked: root.picker.ExplainVoiceChat()
                }
            }
        }
    }
    Row {
        scale: root.picker.voiceChatToggle ? 1 : 0
        spacing: 24
        anchors { horizontalCenter: parent.horizontalCenter; top: list.bottom; topMargin: 8 + root.spare * 0.1 }
        Behavior on scale { NumberAnimation { duration: 200 } }
        GameText {
            text: Theme.text("General", root.picker.isVoiceChatEnabled ? "with_voice_chat" : "no_vice_chat")
            font.pixelSize: 36
            anchors.verticalCenter: parent.verticalCenter
        }
        Toggle {
            on: root.picker.isVoiceChatEnabled
            anchors.verticalCenter: parent.verticalCenter
            onToggled: root.section.SelectVoiceChatMode(!on)
        }
    }
    LoadingCover { visible: root.section.loading }  // the way in takes a moment
}
