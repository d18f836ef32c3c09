import QtQuick
import Ludo

// One thing in the clan's chat. What somebody says is a bubble; what asks for an act is a lit card;
// what merely happened is a line.
Item {
    id: root

    required property GroupChatMessageItemPresenter row
    signal touched

    function look(kind: int): Component {
        switch (kind) {
        case GroupChatMessageItemPresenter.Words: return words
        case GroupChatMessageItemPresenter.Sticker: return sticker
        case GroupChatMessageItemPresenter.PartyInvite: return partyInvite
        case GroupChatMessageItemPresenter.JoinRequest: return joinRequest
        case GroupChatMessageItemPresenter.LevelUp: return levelUp
        case GroupChatMessageItemPresenter.Donation: return donation
        default: return alert
        }
    }

    width: 1032
    height: body.height

    // Whatever comes while the chat is open pops in, once.
    Component.onCompleted: if (row.isNew) { row.isNew = false; popIn.start() }
    NumberAnimation { id: popIn; target: root; property: "scale"; from: 0; to: 1; duration: 200 }

    component Card: Enamel {  // asks for an act
        paint: "ivory"
        glossy: false
        radius: Theme.radius + 4
        width: 1032
    }
    component Face: Avatar {
        width: 116
        picture: root.row.avatarImage
        frame: root.row.frameImage
        level: root.row.level
        levelStar: root.row.levelStar
        anchors { left: parent.left; leftMargin: 24; verticalCenter: parent.verticalCenter; verticalCenterOffset: -8 }
        MouseArea { enabled: !root.row.mine; anchors { fill: parent; margins: -16 } onClicked: root.touched() }
    }

    Loader {
        id: body

        width: parent.width
        sourceComponent: root.look(root.row.kind)
    }

    Component {
        id: words

        Item {
            height: bubble.height
            Bubble {
                id: bubble

                mine: root.row.mine
                sender: root.row.nameText
                time: root.row.roleText
                text: root.row.messageText
                maximumWidth: 840
                width: implicitWidth
                height: implicitHeight
                anchors {
                    left: root.row.mine ? undefined : parent.left
                    right: root.row.mine ? parent.right : undefined
                    leftMargin: 32
                    rightMargin: 32
                }
                MouseArea { enabled: !root.row.mine; anchors.fill: parent; onClicked: root.touched() }
            }
        }
    }
    Component {
        id: sticker

        Item {
            height: 260
            StickerPicture {
                id: picture

                source: root.row.stickerSprite
                isAnimated: root.row.IsAnimated
                width: 220
                height: 220
                anchors {
                    left: root.row.mine ? undefined : parent.left
                    right: root.row.mine ? parent.right : undefined
                    leftMargin: 40
                    rightMargin: 40
                }
            }
            Rectangle {
                width: who.width + 40
                height: 44
                radius: 22
                color: Theme.night
                anchors { horizontalCenter: picture.horizontalCenter; bottom: parent.bottom }
                GameText {
                    id: who

                    text: root.row.nameText
                    width: Math.min(implicitWidth, 300)
                    font.pixelSize: 24
                    color: Theme.textOnNightSoft
                    anchors.centerIn: parent
                }
            }
            MouseArea { enabled: !root.row.mine; anchors.fill: picture; onClicked: root.touched() }
        }
    }
    Component {
        id: partyInvite

        Card {
            height: 184
            Face { id: face }
            Column {
                spacing: -4
                anchors {
                    left: face.right
                    leftMargin: 28
                    right: join.left
                    rightMargin: 16
                    verticalCenter: parent.verticalCenter
                }
                GameText { text: root.row.nameText; color: Theme.textOnIvory; font.pixelSize: 34; width: parent.width }
                GameText {
                    text: root.row.messageText
                    color: Theme.textOnIvorySoft
                    font.pixelSize: 30
                    width: parent.width
                    wrapMode: Text.Wrap
                    maximumLineCount: 2
                }
            }
            GameButton {
                id: join

                readonly property bool open: root.row.partyState === GroupChatMessageItemPresenter.PartyOpen

                visible: root.row.partyState !== GroupChatMessageItemPresenter.PartyPlays
                enabled: open && !root.row.answering
                text: Theme.words(open ? "join_game" : "room_full")
                width: 248
                height: 112
                anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
                onClicked: root.row.OnAcceptPartyInvite()
            }
            Picture {
                visible: root.row.partyState === GroupChatMessageItemPresenter.PartyPlays
                name: "lock"
                width: 88
                height: 88
                opacity: 0.8
                anchors.centerIn: join
            }
        }
    }
    Component {
        id: joinRequest

        Card {
            height: 172
            Face { id: face }
            Column {
                spacing: -4
                anchors {
                    left: face.right
                    leftMargin: 28
                    right: root.row.adminsView ? answers.left : parent.right
                    rightMargin: 16
                    verticalCenter: parent.verticalCenter
                }
                GameText { text: root.row.nameText; color: Theme.textOnIvory; font.pixelSize: 34; width: parent.width }
                GameText {
                    text: Theme.words("wants_in")
                    color: Theme.textOnIvorySoft
                    font.pixelSize: 30
                    width: parent.width
                }
            }
            Answers {
                id: answers

                visible: root.row.adminsView
                enabled: !root.row.answering
                anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
                onRefused: root.row.RejectJoinRequest()
                onAccepted: root.row.AcceptJoinRequest()
            }
        }
    }
    Component {
        id: alert

        Item {
            height: 60
            Rectangle {
                width: Math.min(said.implicitWidth + 64, 1000)
                height: parent.height
                radius: height / 2
                color: root.row.isGreen ? "#0d5f56" : "#14207a"
                border { width: 3; color: root.row.isGreen ? Theme.enamel.emerald[2] : "#3c52c4" }
                anchors.horizontalCenter: parent.horizontalCenter
                GameText {
                    id: said

                    text: root.row.messageText
                    color: root.row.isGreen ? "#d8ffd9" : "#cbd6ff"
                    font.pixelSize: 30
                    width: Math.min(implicitWidth, 936)
                    anchors.centerIn: parent
                }
            }
        }
    }
    Component {
        id: levelUp

        Enamel {
            paint: "emerald"
            glossy: false
            radius: Theme.radiusLarge
            width: 1032
            height: 232

            Picture { name: "glow"; width: 300; height: 220; fillMode: Image.Stretch; anchors.centerIn: crest }
            ClanEmblem {
                id: crest

                avatar: root.row.groupAvatar
                level: root.row.levelText
                scale: 1.36
                anchors { left: parent.left; leftMargin: 60; verticalCenter: parent.verticalCenter }
                SequentialAnimation {
                    running: true
                    loops: 3
                    NumberAnimation {
                        target: crest
                        property: "scale"
                        to: 1.5
                        duration: 260
                        easing.type: Easing.OutQuad
                    }
                    NumberAnimation {
                        target: crest
                        property: "scale"
                        to: 1.36
                        duration: 420
                        easing.type: Easing.OutBounce
                    }
                    PauseAnimation { duration: 1400 }
                }
            }
            GameText {
                id: congratulation

                text: root.row.messageText
                font.pixelSize: 40
                lip: Theme.enamel.emerald[3]
                anchors {
                    left: crest.right
                    leftMargin: 56
                    right: parent.right
                    rightMargin: 24
                    top: parent.top
                    topMargin: 20
                }
            }
            GameText {
                text: root.row.tipText
                font.pixelSize: 30
                color: "#e2ffe0"
                anchors {
                    left: congratulation.left
                    right: parent.right
                    rightMargin: 24
                    top: congratulation.bottom
                    topMargin: Theme.rightToLeft ? -10 : 2
                }
            }
            GameButton {
                text: Theme.text("Group", "new_features")
                kind: "secondary"
                fontSize: 30
                width: 272
                height: 88
                anchors { right: parent.right; rightMargin: 24; bottom: parent.bottom; bottomMargin: 18 }
                onClicked: root.row.GroupProgressionButton()
            }
        }
    }
    Component { id: donation; DonationCard { donation: root.row.donation } }
}
