import QtQuick
import Ludo

Item {
    id: root

    required property Panel_AddFriend screen

    Backdrop { name: "night" }

    HeadBand {
        id: head

        height: 168
        IconButton {
            icon: "back"
            pointsBack: true
            anchors { left: parent.left; leftMargin: 24; top: parent.top; topMargin: 20 }
            onClicked: root.screen.Close()
        }
        GameText {
            title: true
            text: Theme.words("find_friend")
            font.pixelSize: 48
            lip: Theme.ink
            anchors {
                horizontalCenter: parent.horizontalCenter
                verticalCenter: parent.verticalCenter
                verticalCenterOffset: -12
            }
        }
    }

    Enamel {
        id: ask

        paint: "ivory"
        glossy: false
        radius: Theme.radiusLarge
        width: 1032
        height: words.height + 72
        anchors { horizontalCenter: parent.horizontalCenter; top: head.bottom; topMargin: 32 }

        Column {
            id: words

            spacing: 16
            width: parent.width - 64
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 28 }
            GameText {
                text: Theme.words("friend_id")
                color: Theme.textOnIvory
                font.pixelSize: 32
                height: 48
                anchors.left: parent.left
            }
            InputLine {
                width: parent.width
                large: true
                text: root.screen.inputText
                maximumLength: 7
                inputMethodHints: Qt.ImhDigitsOnly
                hint: "1234567"
                errorText: root.screen.errorText
                onTextChanged: root.screen.inputText = text
                onAccepted: root.screen.AddFriendButton()
            }
            GameButton {
                enabled: !root.screen.asking
                text: Theme.words("send_request")
                title: true
                fontSize: 42
                width: parent.width
                height: 132
                onClicked: root.screen.AddFriendButton()
            }
        }
    }
    GameText {
        id: met

        text: Theme.words("met_in_games")
        font.pixelSize: 34
        lip: Theme.ink
        height: 88
        anchors { left: parent.left; leftMargin: 36; top: ask.bottom; topMargin: 12 }
    }
    ListView {
        id: list

        clip: true
        spacing: 16
        model: root.screen.suggestions
        anchors { left: parent.left; right: parent.right; top: met.bottom; bottom: parent.bottom }
        footer: Item { width: 1; height: 32 }
        delegate: PlayerRow {
            id: person

            required property FriendItemPresenter row

            lit: true
            width: 1032
            x: 24
            picture: row.avatarImage
            frame: row.frameImage
            level: row.level
            levelStar: row.levelStar
            name: row.nameText
            onProfileClicked: row.OpenProfileInspect()

            IconButton {
                enabled: !person.row.busy
                icon: "befriend"
                width: 116
                height: 108
                onClicked: person.row.AddFriendButton()
            }
        }
    }
    Waiting { visible: root.screen.loading; anchors.centerIn: list }
    EmptyNote {
        visible: list.count === 0 && !root.screen.loading
        text: Theme.words("no_suggestions")
        anchors.centerIn: list
    }
}
