import QtQuick
import Ludo

Item {
    id: root

    required property Panel_Main screen
    readonly property real spare: height - 1920  // taller phones: more sky above, more ground between

    component SideButton: Item {
        id: side

        property string icon
        property string text
        property int badge: 0
        signal clicked

        width: 184
        height: 190

        Picture {
            id: object

            name: side.icon
            width: 104
            height: 104
            y: 24
            scale: touch.pressed ? 0.9 : 1
            anchors.horizontalCenter: parent.horizontalCenter
            Behavior on scale { NumberAnimation { duration: Theme.pressTime } }
        }
        Badge { count: side.badge; anchors { left: object.right; leftMargin: -28; top: object.top; topMargin: -8 } }
        GameText {
            text: side.text
            font.pixelSize: Theme.textSmall
            lip: Theme.ink
            anchors { horizontalCenter: parent.horizontalCenter; top: object.bottom; topMargin: -4 }
        }
        MouseArea { id: touch; anchors.fill: parent; onClicked: side.clicked() }
    }

    component ModeButton: Item {
        id: mode

        property string icon
        property string text
        property string paint
        signal clicked

        width: 328
        height: 400

        Enamel {
            anchors.fill: parent
            paint: mode.paint
            radius: Theme.radiusLarge
            glossy: false
            sunk: touch.pressed

            Niche { x: 8; y: 8; width: 304; height: 304; paint: mode.paint; object: mode.icon; objectSize: mode.icon === "pair" ? 216 : 176 }
            GameText {
                title: true
                text: mode.text
                font.pixelSize: 38
                lip: Theme.enamel[mode.paint][3]
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            }
        }
        MouseArea { id: touch; anchors.fill: parent; onClicked: mode.clicked() }
    }

    Backdrop { name: "courtyard"; visible: !root.screen.arenas.shown }
    Backdrop { name: "night"; visible: root.screen.arenas.shown }

    Avatar {
        id: me

        picture: root.screen.avatarImage
        frame: root.screen.frameImage
        level: root.screen.level
        width: 152
        anchors { left: parent.left; leftMargin: 24; top: parent.top; topMargin: 24 }
        MouseArea { anchors.fill: parent; onClicked: root.screen.OnProfileButtonClick() }
    }
    GameText {
        text: root.screen.profileName
        font.pixelSize: 34
        anchors { left: me.right; leftMargin: 20; right: purse.left; rightMargin: 16; verticalCenter: me.verticalCenter }
    }
    Column {
        id: purse

        spacing: 12
        anchors { right: parent.right; rightMargin: 24; top: parent.top; topMargin: 24 }
        CurrencyPill { width: 272; icon: "coin"; text: root.screen.coinAmountText; onAddClicked: root.screen.SwitchTabs(4) }
        CurrencyPill { width: 272; icon: "gem"; text: root.screen.gemAmountText; onAddClicked: root.screen.SwitchTabs(4) }
    }

    ArenaPicker {
        section: root.screen.arenas
        anchors { fill: parent; topMargin: 240 + root.spare * 0.2 }
    }

    Item {  // gives way to the arenas
        visible: !root.screen.arenas.shown
        anchors.fill: parent

        Column {
            anchors { left: parent.left; leftMargin: 24; top: parent.top; topMargin: 472 + root.spare * 0.4 }
            SideButton { icon: "trophy"; text: Theme.words("ranking"); onClicked: root.screen.OnLeaderboardButtonClick() }
            SideButton { icon: "bell"; text: Theme.words("inbox"); onClicked: root.screen.OnNotificationButtonClick() }
        }
        Column {
            anchors { right: parent.right; rightMargin: 24; top: parent.top; topMargin: 472 + root.spare * 0.4 }
            SideButton { icon: "gear"; text: Theme.words("settings"); onClicked: root.screen.OnClickSettingButton() }
        }

        Picture {
            name: "hero"
            width: 660
            height: 538
            y: 540 + root.spare * 0.45
            anchors.horizontalCenter: parent.horizontalCenter
        }

        GameButton {
            width: 1032
            height: 184
            anchors { horizontalCenter: parent.horizontalCenter; bottom: modes.top; bottomMargin: 24 }
            onClicked: root.screen.OnOnlineButtonClick(4)

            Picture { name: "inlay"; width: 360; height: 160; x: 6; y: 6 }
            Picture { name: "inlay"; width: 360; height: 160; x: parent.width - width - 6; y: 6; mirror: true }
            GameText {
                title: true
                text: Theme.words("play_online")
                font.pixelSize: 72
                lip: Theme.enamel.turquoise[3]
                anchors { centerIn: parent; verticalCenterOffset: -24 }
            }
            GameText {
                text: Theme.words("four_players")
                font.pixelSize: 28
                color: "#d6fff8"
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 16 }
            }
        }
        Row {
            id: modes

            spacing: 24
            anchors { horizontalCenter: parent.horizontalCenter; bottom: tabs.top; bottomMargin: 40 + root.spare * 0.1 }
            ModeButton {
                icon: "pair"
                text: Theme.words(root.screen.arenas.twoPlayerLocked ? "from_level_two" : "two_players")
                paint: "ruby"
                onClicked: root.screen.OnOnlineButtonClick(2)
            }
            ModeButton { icon: "dice"; text: Theme.words("offline"); paint: "lapis"; onClicked: root.screen.OnOfflineButtonClick() }
            ModeButton {
                icon: "crown"
                text: Theme.words(root.screen.ludoPassButtonSoon ? "soon" : "ludo_pass")
                paint: "violet"
                onClicked: root.screen.OnLudoPassButtonClick()
            }
        }

        TabBar {
            id: tabs

            anchors.bottom: parent.bottom
            current: root.screen.currentTab
            tabs: [{ icon: "clan", text: Theme.words("clan") }, { icon: "friends", text: Theme.words("friends") },
                   { icon: "home", text: Theme.words("home") }, { icon: "chest", text: Theme.words("inventory") },
                   { icon: "shop", text: Theme.words("shop") }]
            onPicked: index => root.screen.SwitchTabs(index)
        }
    }
}
