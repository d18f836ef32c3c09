import QtQuick
import Ludo

// Asks the clan for re-rolls: how many the player has, or how long he must wait.
Item {
    id: root

    required property GroupChatDonations donations

    width: 300
    height: 100
    scale: touch.pressed ? 0.95 : 1
    Behavior on scale { NumberAnimation { duration: Theme.pressTime } }

    Picture { source: root.donations.donationButtonImage; anchors.fill: parent }
    Picture {
        source: "qrc:/assets/pictures/sprites/TokenReroll.svg"
        width: 84
        height: 84
        anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter; verticalCenterOffset: -5 }
    }
    GameText {
        text: root.donations.cooldownTimerText
        font.pixelSize: 40
        lip: Theme.ink
        horizontalAlignment: Text.AlignHCenter
        anchors {
            left: parent.left
            leftMargin: 104
            right: parent.right
            rightMargin: 20
            verticalCenter: parent.verticalCenter
            verticalCenterOffset: -6
        }
    }
    MouseArea { id: touch; anchors.fill: parent; onClicked: root.donations.OnDonationButton() }
}
