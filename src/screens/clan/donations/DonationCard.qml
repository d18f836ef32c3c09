import QtQuick
import Ludo

// Somebody needs re-rolls. A clan mate helps, the player himself collects; the button is grey once that is done.
Enamel {
    id: root

    required property DonationRequestItem donation
    readonly property bool isGiving: donation.donateButton
    readonly property bool isCollecting: donation.cashoutButton
    readonly property real filled: donation.max > 0 ? donation.current / donation.max : 0

    paint: "ivory"
    glossy: false
    radius: Theme.radius + 4
    width: 1032
    height: 216
    onFilledChanged: { growth.to = filled; growth.restart() }

    NumberAnimation { id: growth; target: bar; property: "value"; from: 0; duration: 200; easing.type: Easing.OutCubic }
    Niche {
        id: niche

        paint: "turquoise"
        width: 184
        height: 184
        anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
        Picture {
            source: "qrc:/assets/pictures/sprites/TokenReroll.svg"
            width: 108
            height: 108
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 18 }
        }
        MouseArea { anchors.fill: parent; onClicked: root.donation.ProfileInspectButton() }
    }
    GameText {
        text: root.donation.donationText
        color: Theme.textOnIvory
        font.pixelSize: 32
        wrapMode: Text.Wrap
        maximumLineCount: 2
        height: 116
        anchors {
            left: niche.right
            leftMargin: 24
            right: act.visible ? act.left : parent.right
            rightMargin: 16
            top: parent.top
            topMargin: 8
        }
    }
    ProgressBar {
        id: bar

        paint: "turquoise"
        text: root.donation.progressText
        width: 416
        height: 52
        anchors { left: niche.right; leftMargin: 24; bottom: parent.bottom; bottomMargin: 28 }
    }
    Row {
        visible: root.isGiving
        spacing: 8
        anchors { horizontalCenter: act.horizontalCenter; bottom: act.top; bottomMargin: 4 }
        Picture { name: "gem"; width: 44; height: 44; anchors.verticalCenter: parent.verticalCenter }
        GameText { text: root.donation.costText; color: Theme.textOnIvory; font.pixelSize: 34; height: 52 }
    }
    GameButton {
        id: act

        visible: root.isGiving || root.isCollecting
        enabled: !root.donation.answering && !root.donation.collected
        text: Theme.words(root.isGiving ? "donate" : "claim")
        kind: !root.donation.active ? "quiet" : root.isCollecting ? "reward" : "primary"
        width: 248
        height: 108
        anchors { right: parent.right; rightMargin: 24; bottom: parent.bottom; bottomMargin: root.isGiving ? 20 : 48 }
        onClicked: root.isGiving ? root.donation.DonateRequest() : root.donation.DonationRequestCashOut()
        Swell { running: root.isCollecting && root.donation.active && act.enabled }
    }
}
