import QtQuick
import Ludo

// Held while its player talks. It is grey until the voice room is reached; without voice chat it says so.
Item {
    id: root

    required property PhotonVoiceCtrl voice

    width: 120
    height: 128

    Seldom { shown: root.voice.isVoiceEnable; anchors.centerIn: parent; VoiceRings {} }
    Enamel {
        anchors.fill: parent
        paint: root.voice.isVoiceEnable ? "turquoise" : root.voice.isJoined ? "night" : "steel"
        radius: width * 0.3
        sunk: touch.pressed
        scale: root.voice.isVoiceEnable ? 1.12 : 1
        Behavior on scale { NumberAnimation { duration: Theme.moveTime; easing.type: Easing.OutBack } }
        Picture {
            name: root.voice.isVoiceChatEnabled ? "mic" : "mic-off"
            width: 72
            height: 72
            anchors.centerIn: parent
        }
    }
    MouseArea {
        id: touch

        anchors.fill: parent
        onPressed: if (root.voice.isVoiceChatEnabled) root.voice.OnMicBtn_Down()
        onReleased: if (root.voice.isVoiceChatEnabled) root.voice.OnMicBtn_Up()
        onCanceled: if (root.voice.isVoiceChatEnabled) root.voice.OnMicBtn_Up()
        onClicked: if (!root.voice.isVoiceChatEnabled) root.voice.OnMicMsgBtn()
    }
    Seldom {
        shown: root.voice.ownVoiceOff.scale > 0
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.top; bottomMargin: 16 }
        VoiceMsgBox {
            width: 416
            text: Theme.words("own_voice_off")
            scale: root.voice.ownVoiceOff.scale
            transformOrigin: Item.Bottom
        }
    }
}
