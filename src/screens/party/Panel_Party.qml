import QtQuick
import Ludo

// The lobby before a match: the seats of the board, and friends to fill them.
Item {
    id: root

    required property Panel_Party screen
    readonly property bool pair: seats.count === 2
    readonly property real spare: height - 1920
    readonly property real middle: 800 + spare * 0.6
    property real reach: 0  // how far the seats have gone from the middle to their places

    SequentialAnimation {
        running: true
        NumberAnimation { target: versus; property: "scale"; from: 1; to: 1.5; duration: 100 }
        ParallelAnimation {
            NumberAnimation { target: versus; property: "scale"; to: 0.8; duration: 250 }
            NumberAnimation {
                target: root
                property: "reach"
                from: 0
                to: 1.06
                duration: 250
                easing.type: Easing.OutQuad
            }
        }
        ParallelAnimation {
            NumberAnimation { target: versus; property: "scale"; to: 1; duration: 100 }
            NumberAnimation { target: root; property: "reach"; to: 1; duration: 100 }
        }
    }

    Backdrop { name: "night" }

    IconButton {
        icon: "back"
        pointsBack: true
        enabled: !(root.screen.isMember && root.screen.selfReadyStatus && root.screen.buttonsShown)
        onClicked: root.screen.Close()
        anchors { left: parent.left; top: parent.top; margins: Theme.margin }
    }
    Picture {
        source: root.screen.arenaIcon
        width: root.pair ? 420 : 216
        height: width * 4 / 3
        y: 16 + root.spare * 0.3
        anchors.horizontalCenter: parent.horizontalCenter
    }

    Repeater {
        id: seats

        model: root.screen.partyUIItemList
        PartySeat {
            required property int index
            readonly property int seat: root.pair && index === 1 ? 2 : index  // two players sit opposite each other
            readonly property real side: (seat < 2 ? -1 : 1) * (Theme.rightToLeft ? -1 : 1)
            readonly property real level: root.pair ? 0.5 : seat === 1 || seat === 2 ? -1 : 1

            paint: Theme.seatNiches[seat]
            z: row.chatText || row.lockedNotice ? 1 : 0
            x: (root.width - width) / 2 + side * 256 * root.reach
            y: root.middle - height / 2 + level * 246 * root.reach
            onInviteClicked: root.screen.InviteFriends()
            onLockedClicked: row.ShowLockedNotice()
            onKickClicked: root.screen.KickPlayer(index)
        }
    }
    Picture {
        id: versus

        source: "qrc:/assets/pictures/sprites/Star_3.svg"
        width: 160
        height: 160
        z: 2
        x: (root.width - width) / 2
        y: root.middle - height / 2 + (root.pair ? 90 : 0)
        GameText {
            title: true
            text: "VS"
            font.family: Theme.lemonada.name
            font.pixelSize: 44
            color: Theme.textOnNight
            lip: "#5a2a08"
            lineHeight: 1  // the same in every language, for this font
            bottomPadding: 12
            anchors { centerIn: parent; verticalCenterOffset: -16 }
        }
    }

    Row {
        spacing: 16
        anchors { horizontalCenter: parent.horizontalCenter; bottom: go.top; bottomMargin: 100 + root.spare * 0.04 }
        Repeater {
            model: root.screen.boosters.items
            BoosterItem {}
        }
    }

    Item {
        id: go

        width: 1032
        height: 156
        anchors { horizontalCenter: parent.horizontalCenter; bottom: chat.top; bottomMargin: 28 + root.spare * 0.04 }

        GameButton {
            visible: root.screen.buttonsShown && !root.screen.isMember
            text: Theme.words("start_game")
            title: true
            fontSize: 60
            kind: root.screen.startAvailable ? "primary" : "quiet"
            anchors.fill: parent
            onClicked: root.screen.OnStartMatchButton()
        }
        GameButton {
            visible: root.screen.buttonsShown && root.screen.isMember
            text: root.screen.selfReadyStatus ? Theme.text("Commen", "cancel") : Theme.text("General", "ready_check")
            title: true
            fontSize: 60
            kind: root.screen.selfReadyStatus ? "danger" : "primary"
            anchors.fill: parent
            onClicked: root.screen.OnReadyButton()
        }
        Notice {
            text: root.screen.searchNotice ? Theme.words("search_is_on")
                : root.screen.readyReminder ? Theme.words("are_you_ready")
                : root.screen.startRefusedNotice ? Theme.words("not_all_ready")
                : ""
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.top; bottomMargin: 12 }
        }
    }
    Item {
        id: chat

        width: 1032
        height: 104
        anchors {
            horizontalCenter: parent.horizontalCenter
            bottom: parent.bottom
            bottomMargin: 28 + root.spare * 0.05
        }

        InputLine {
            id: line

            hint: Theme.words("write_message")
            stripHeight: 104
            anchors { left: parent.left; right: send.left; rightMargin: 16 }
            onTextChanged: root.screen.OnMsgEdited()
            onAccepted: root.screen.OnSendMsgEndEdit(text)
        }
        IconButton {
            id: send

            icon: "send"
            pointsBack: true
            paint: "turquoise"
            width: 120
            height: 108
            anchors.right: parent.right
            onClicked: {
                root.screen.OnSendMsgEndEdit(line.text)
                if (!root.screen.OnSendMsgButton()) return
                line.text = ""
                line.write()
            }
        }
        Notice {
            text: root.screen.lockedChatNotice ? Theme.words("chat_locked") : ""
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.top; bottomMargin: 12 }
        }
    }

    component Notice: Rectangle {
        property string text

        width: words.implicitWidth + 64
        height: 76
        radius: Theme.radius
        color: "#fff6e0"
        border { width: Theme.contour; color: Theme.ink }
        transformOrigin: Item.Bottom
        scale: text ? 1 : 0
        Behavior on scale { NumberAnimation { duration: Theme.popupTime; easing.type: Easing.OutBack } }
        GameText {
            id: words

            text: parent.text
            color: Theme.textOnIvory
            font.pixelSize: 30
            anchors.centerIn: parent
        }
    }

    Seldom {
        shown: root.screen.matchFoundCurtain
        visible: true  // also while it rises again
        anchors.fill: parent
        z: 3
        FoundCurtain { shut: root.screen.matchFoundCurtain }
    }
}
