import QtQuick
import Ludo

// Two friends and nobody else: only what they say.
Item {
    id: root

    required property Panel_DirectChat screen
    readonly property ChatPlayerPresenter partner: screen.chatPlayerPresenter

    Backdrop { name: "night" }

    ChatList {
        id: list

        spacing: 16
        model: root.screen.chatViewManager.messages
        anchors { fill: parent; topMargin: head.height; bottomMargin: entry.height }
        header: Item { width: 1; height: 32 }
        footer: Item { width: 1; height: 32 }
        onAtYBeginningChanged: if (atYBeginning && count > 0) root.screen.FetchPreviousMessage()
        delegate: Item {
            id: item

            required property ChatViewItem row
            readonly property bool isSticker: row.pictureImage != ""

            width: 1080
            height: isSticker ? 260 : words.height

            Item {
                id: said

                width: item.isSticker ? 260 : words.width
                height: parent.height
                anchors {
                    left: item.row.mine ? undefined : parent.left
                    right: item.row.mine ? parent.right : undefined
                    leftMargin: 56
                    rightMargin: 56
                }

                Bubble {
                    id: words

                    visible: !item.isSticker
                    text: item.row.messageText
                    mine: item.row.mine
                    maximumWidth: 764
                    width: implicitWidth
                    height: implicitHeight
                }
                StickerPicture {
                    visible: item.isSticker
                    source: item.row.pictureImage
                    isAnimated: item.row.IsAnimated
                    width: 244
                    height: 244
                    anchors.centerIn: parent
                }
                NumberAnimation on scale {
                    running: item.row.isNew
                    from: 0
                    to: 1
                    duration: 200
                    onFinished: item.row.isNew = false
                }
            }
            Item {  // takes back what one said
                visible: item.row.mine
                width: 88
                height: 88
                anchors { right: said.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
                Picture {
                    name: "bin"
                    width: 48
                    height: 48
                    opacity: bin.pressed ? 1 : 0.45
                    anchors.centerIn: parent
                }
                MouseArea {
                    id: bin

                    anchors.fill: parent
                    onClicked: root.screen.chatViewManager.OpenPopupRemoveMessage(item.row)
                }
            }
        }
        Connections {
            target: root.screen.chatViewManager
            function onReceived() { list.positionViewAtBeginning() }
        }
    }
    Waiting { visible: root.screen.loading && list.count === 0 }
    EmptyNote {
        visible: list.count === 0 && !root.screen.loading
        text: Theme.words(root.screen.failed ? "chat_not_loaded" : "say_hello")
        anchors.centerIn: list
        GameButton {
            visible: root.screen.failed
            text: Theme.text("Errors", "try_again")
            anchors.horizontalCenter: parent.horizontalCenter
            onClicked: root.screen.TryAgain()
        }
    }
    IconButton {
        visible: list.isFarUp
        width: 96
        height: 100
        anchors { left: parent.left; leftMargin: 24; bottom: entry.top; bottomMargin: 16 }
        onClicked: list.scrollToNewest()
        Picture {
            name: "back"
            width: 56
            height: 56
            rotation: -90
            anchors { centerIn: parent; verticalCenterOffset: -4 }
        }
    }

    HeadBand {
        id: head

        height: 200
        IconButton {
            id: back

            icon: "back"
            pointsBack: true
            anchors { left: parent.left; leftMargin: 24; top: parent.top; topMargin: 36 }
            onClicked: root.screen.Close()
        }
        Item {
            anchors { left: back.right; right: parent.right; top: parent.top; bottom: parent.bottom; bottomMargin: 24 }
            Avatar {
                id: face

                picture: root.partner.avatarImage
                frame: root.partner.frameImage
                width: 128
                level: root.partner.level
                levelStar: root.partner.levelStar
                anchors {
                    left: parent.left
                    leftMargin: 24
                    verticalCenter: parent.verticalCenter
                    verticalCenterOffset: -8
                }
            }
            Column {
                spacing: -4
                anchors {
                    left: face.right
                    leftMargin: 24
                    right: parent.right
                    rightMargin: 24
                    verticalCenter: parent.verticalCenter
                }
                GameText { text: root.partner.nameText; font.pixelSize: 42; width: parent.width; lip: Theme.ink }
                Row {
                    spacing: 10
                    anchors.left: parent.left
                    Picture {
                        source: root.partner.statusIcon
                        width: 34
                        height: 34
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    GameText { text: root.partner.statusText; color: root.partner.statusColor; font.pixelSize: 28 }
                }
            }
            MouseArea {
                anchors.fill: parent
                enabled: root.partner.nameText
                onClicked: root.partner.OpenProfileInspect()
            }
        }
    }
    WriteBar { id: entry; line: root.screen.line }
    Loader {
        asynchronous: true
        anchors.fill: parent
        sourceComponent: StickerSheet { packs: root.screen.line.stickerPacksManager }
    }
}
