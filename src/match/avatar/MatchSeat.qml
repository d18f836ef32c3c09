import QtQuick
import Ludo

// One player: the avatar at the outer edge, with the turn's time round it, and a plate in the colour of the seat.
Item {
    id: root

    required property int place  // down left, up left, up right, down right
    required property AvatarPresenter avatars
    required property DicePresenter dice
    property int home: 0            // pieces that have finished
    property bool showsRow: true  // the rolled values, in place of the name
    readonly property AvatarData avatar: avatars.GetAvatarDataById(place)
    readonly property DiceData area: dice.GetCurrentDiceOfPlayer(place)
    readonly property string paint: Theme.seats[avatar.seat]
    readonly property alias face: face  // where gifts start and land
    readonly property alias giftButton: giftButton
    signal giftClicked

    component SeatButton: Item {
        id: button

        property url icon
        property real iconScale: 1
        signal clicked

        width: 64
        height: 68
        Enamel {
            anchors.fill: parent
            paint: "night"
            lip: 6
            radius: 24
            sunk: touch.pressed
            Picture { source: button.icon; scale: button.iconScale; width: 44; height: 44; anchors.centerIn: parent }
        }
        MouseArea { id: touch; anchors { fill: parent; margins: -12 } onClicked: button.clicked() }
    }

    visible: avatar.shown
    width: 384
    height: 168
    LayoutMirroring.enabled: place > 1
    LayoutMirroring.childrenInherit: true

    Enamel {
        id: plate

        paint: root.paint
        lip: 8
        width: 272
        height: 112
        radius: 32
        anchors { left: parent.left; leftMargin: 92; verticalCenter: parent.verticalCenter }

        Item {
            id: line

            height: 52
            anchors { left: parent.left; leftMargin: 72; right: parent.right; rightMargin: 16 }
            GameText {
                width: parent.width
                text: root.avatar.playerTxt
                color: root.avatar.playerTxtColor
                lip: Theme.enamel[root.paint][3]
                font.pixelSize: 30
                horizontalAlignment: Text.AlignHCenter
                anchors.verticalCenter: parent.verticalCenter
                opacity: root.area.playerTxt || !root.showsRow ? 1 : 0
                Behavior on opacity { NumberAnimation { duration: Theme.moveTime } }
            }
            RolledDices {
                visible: root.showsRow
                row: root.area.cacheDiceManager
                size: 50
                anchors.centerIn: parent
            }
        }
        Row {
            spacing: 4
            anchors { horizontalCenter: line.horizontalCenter; bottom: parent.bottom; bottomMargin: 8 }
            Repeater {
                model: 4
                Picture {
                    required property int index

                    name: index < root.home ? "star" : "star-empty"
                    width: 36
                    height: 36
                }
            }
        }
    }

    VoiceRings { sounds: root.avatar.speaking; anchors.centerIn: face }
    Avatar {
        id: face

        picture: root.avatar.avatarImage
        frame: root.avatar.frameImage
        level: root.avatar.level
        timer: root.avatar.avatarBtn.active ? root.avatar.avatarBtn.remaining : -1
        scale: root.avatar.avatar_TS.scale
        width: 152
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }

        MouseArea {
            anchors.fill: parent
            enabled: root.avatar.inspectBtn
            onClicked: root.avatars.InspectButton(root.place)
        }
    }
    SeatButton {
        id: giftButton

        readonly property bool gotOne: root.avatar.realtimeGiftImage != ""

        visible: root.avatar.realtimeGiftGO
        icon: gotOne ? root.avatar.realtimeGiftImage : "qrc:/assets/pictures/gifts/flower.svg"
        iconScale: root.avatar.realtimeGiftScale.scale
        anchors { left: parent.left; leftMargin: 112; top: parent.top; topMargin: -10 }
        onClicked: root.giftClicked()
    }
    SeatButton {
        visible: root.avatar.micMuteBtn
        icon: Theme.picture(root.avatar.micOff ? "mic-off" : "mic")
        anchors { left: parent.left; leftMargin: 112; bottom: parent.bottom; bottomMargin: -10 }
        onClicked: root.avatars.MicMuteButton(root.place)
    }
    VoiceMsgBox {
        text: Theme.text("General", "voice_chat_is_off")
        scale: root.avatar.voiceChatMsgBox.scale
        transformOrigin: root.place > 1 ? Item.Right : Item.Left
        anchors { left: parent.left; leftMargin: 176; verticalCenter: parent.verticalCenter }
    }
}
