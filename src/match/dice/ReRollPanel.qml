import QtQuick
import Ludo

// The offer to roll the last value again: for a token, or on a larger button for what it costs.
Item {
    id: root

    required property ReRollOffer offer

    width: offer.paidByToken ? 184 : 328
    height: 116
    scale: offer.reRollGO.scale
    visible: scale > 0

    Enamel {
        id: body

        anchors.fill: parent
        paint: root.offer.reRollDiceBtn.interactable ? "turquoise" : "steel"
        radius: 36
        sunk: touch.pressed

        Rectangle {
            anchors { fill: icon; margins: -2 }
            radius: width / 2
            color: body.tones[3]
        }
        Picture {
            id: icon

            source: "qrc:/assets/pictures/sprites/TokenReroll.svg"
            width: 76
            height: 76
            anchors { left: parent.left; leftMargin: 12; top: parent.top; topMargin: 7 }
            SequentialAnimation on rotation {
                running: root.offer.animating
                loops: 2
                NumberAnimation { from: 0; to: 360; duration: 500; easing.type: Easing.InOutQuad }
            }
        }
        Picture {
            id: gem

            visible: !root.offer.paidByToken
            name: "gem"
            width: 64
            height: 64
            anchors { left: icon.right; leftMargin: 12; verticalCenter: parent.verticalCenter }
        }
        GameText {
            text: root.offer.paidByToken ? root.offer.tokenCountText : root.offer.reRollPriceTxt
            font.pixelSize: root.offer.paidByToken ? 38 : 46
            lip: body.tones[3]
            horizontalAlignment: Text.AlignHCenter
            anchors {
                left: gem.visible ? gem.right : icon.right
                right: parent.right; rightMargin: 12
                verticalCenter: parent.verticalCenter
            }
        }
        Rectangle {  // the time that is left
            visible: root.offer.reRollDiceCoolDown.active
            x: 24
            width: (parent.width - 48) * root.offer.reRollDiceCoolDown.remaining
            height: 8
            radius: 4
            color: Theme.ivory
            anchors { bottom: parent.bottom; bottomMargin: 6 }
        }
    }
    MouseArea { id: touch; anchors.fill: parent; onClicked: root.offer.reRollDiceBtn.Click() }
}
