import QtQuick
import Ludo

// The clan's chat. Asked for re-rolls are kept in a second list, to the side: the token in the header slides it in.
Item {
    id: root

    required property GroupChatSection screen
    readonly property GroupChatPresenter chat: screen.groupChatPresenter
    readonly property GroupChatInformationPresenter clan: screen.groupChatInformationPresenter
    readonly property real buttonRoom: 132  // free below the newest message: there buttons lie over the words

    Item {
        id: room

        clip: true
        anchors { fill: parent; topMargin: head.height; bottomMargin: entry.height }

        Item {  // the chat and, beside it, the requests
            width: parent.width
            height: parent.height
            x: root.chat.pins.pinnedTab ? (Theme.rightToLeft ? width : -width) : 0
            Behavior on x { NumberAnimation { duration: 200; easing.type: Easing.InOutCirc } }

            ChatList {
                id: messages

                model: root.chat.history.messages
                interactive: !root.chat.history.loading
                anchors.fill: parent
                header: Item { width: 1; height: root.buttonRoom }
                footer: Item {
                    width: 1080
                    height: root.chat.history.loadMoreButton ? 132 : 24
                    GameButton {
                        visible: root.chat.history.loadMoreButton
                        enabled: !root.chat.history.loading
                        text: Theme.words("older_messages")
                        kind: "secondary"
                        fontSize: 28
                        width: 360
                        height: 80
                        anchors.centerIn: parent
                        onClicked: root.chat.history.OnLoadMoreButton()
                    }
                }
                delegate: ClanChatItem {
                    id: item

                    x: 24
                    onTouched: { tooltip.message = item; root.chat.OnMessageItemClick(row) }
                }
                onMovementStarted: root.chat.groupChatMessageTooltip.CloseToolTip()

                EmptyNote {
                    parent: messages
                    visible: root.chat.isLoaded && messages.count === 0
                    text: Theme.words("quiet_clan_chat")
                }
                Connections {
                    target: root.chat
                    function onPlayerWrote() {
                        root.chat.groupChatMessageTooltip.CloseToolTip()
                        messages.positionViewAtBeginning()
                    }
                }
            }
            Seldom {
                shown: root.chat.pins.pinnedTab
                visible: true  // while it slides away, too
                width: parent.width
                height: parent.height
                x: Theme.rightToLeft ? -width : width
                ListView {
                    id: requests

                    spacing: 20
                    model: root.chat.pins.messages
                    header: Item { width: 1; height: 28 }
                    delegate: ClanChatItem { x: 24 }

                    EmptyNote {
                        parent: requests
                        visible: requests.count === 0 && !root.chat.pins.loading
                        text: Theme.words("no_requests")
                    }
                    NumberAnimation on contentY {
                        id: slide

                        running: false
                        duration: 1500
                        easing.type: Easing.OutCubic
                    }
                    Connections {
                        target: root.chat.pins
                        function onScrolled(index) {
                            slide.stop()
                            slide.from = requests.contentY
                            requests.positionViewAtIndex(index, ListView.Beginning)
                            slide.to = requests.contentY
                            slide.start()
                        }
                    }
                }
            }
        }
        MouseArea {  // a touch beside it closes the tooltip, and still reaches what it meant
            visible: root.chat.groupChatMessageTooltip.opened
            anchors.fill: parent
            onPressed: mouse => { root.chat.groupChatMessageTooltip.CloseToolTip(); mouse.accepted = false }
        }
        MessageTooltip {
            id: tooltip

            property ClanChatItem message

            tooltip: root.chat.groupChatMessageTooltip
            upper: message ? message.y - messages.contentY : 0
            lower: message ? upper + message.height : 0
            floor: parent.height - root.buttonRoom
            anchors { left: parent.left; leftMargin: 96 }
            onMessageChanged: if (!message) root.chat.groupChatMessageTooltip.CloseToolTip()
        }
    }

    Item {  // over the words: what one asks the clan for, and the way back down
        visible: !root.chat.pins.pinnedTab
        width: 1032
        height: 104
        anchors { horizontalCenter: parent.horizontalCenter; bottom: entry.top; bottomMargin: 14 }
        DonationButton {
            visible: root.chat.donations.donationButton
            donations: root.chat.donations
            anchors.left: parent.left
        }
        IconButton {
            visible: messages.isFarUp
            width: 96
            height: 100
            anchors.right: parent.right
            onClicked: { root.chat.groupChatMessageTooltip.CloseToolTip(); messages.scrollToNewest() }
            Picture {
                name: "back"
                width: 56
                height: 56
                rotation: -90
                anchors { centerIn: parent; verticalCenterOffset: -4 }
            }
        }
    }

    HeadBand {
        id: head

        height: 216
        Item {
            visible: !root.chat.donations.experience.progressionbar
            anchors {
                left: parent.left
                right: pin.visible ? pin.left : parent.right
                top: parent.top
                bottom: parent.bottom
                bottomMargin: 24
            }
            scale: look.pressed ? 0.98 : 1
            ClanEmblem {
                id: crest

                size: ClanEmblem.Two
                avatar: root.clan.groupAvatar
                level: root.clan.groupLevel
                anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter }
            }
            Column {
                spacing: 2
                anchors {
                    left: crest.right
                    leftMargin: 20
                    right: parent.right
                    rightMargin: 16
                    verticalCenter: parent.verticalCenter
                }
                GameText { text: root.clan.groupNameText; font.pixelSize: 46; lip: Theme.ink; width: parent.width }
                Row {
                    spacing: 10
                    anchors.left: parent.left
                    Picture {
                        source: root.clan.onlineIcon
                        width: 34
                        height: 34
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    GameText { text: root.clan.onlineText; color: Theme.textOnNightSoft; font.pixelSize: 28 }
                }
            }
            MouseArea { id: look; anchors.fill: parent; onClicked: root.clan.HeaderButton() }
        }
        PinButton {
            id: pin

            visible: root.chat.pins.pinButton && !root.chat.donations.experience.progressionbar
            pins: root.chat.pins
            anchors { right: parent.right; rightMargin: 24; top: parent.top; topMargin: 28 }
        }
    }

    WriteBar { id: entry; line: root.chat.line }
    Waiting { visible: root.chat.loading || root.chat.history.loading }
    Loader {
        asynchronous: true
        anchors.fill: parent
        sourceComponent: StickerSheet { packs: root.chat.line.stickerPacksManager }
    }
    DonationJoy { experience: root.chat.donations.experience; anchors.fill: parent }
}
