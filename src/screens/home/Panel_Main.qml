import QtQuick
import Ludo

// The courtyard at night. Each button stands in a niche of the wall, the nearest to the thumb first; only where
// something waits the lamp is lit. While the arenas are open, ArenaPicker takes the place of all but the header.
Item {
    id: root

    required property Panel_Main screen
    readonly property real spare: height - 1920  // taller phones: more sky, and a little more air beneath
    readonly property real floor: height - 816 - spare * 0.25

    HomeWall {  // hangs from its floor, so that every niche lies under its button
        visible: home.visible
        publisher: root.screen.isPublishers
        y: root.floor - 1440
    }

    Backdrop { name: "night"; visible: root.screen.arenas.shown }
    ArenaPicker { section: root.screen.arenas; anchors.fill: parent }
    HomeHeader {
        visible: home.visible || root.screen.arenas.shown
        screen: root.screen
        anchors { left: parent.left; right: parent.right; top: parent.top }
    }

    Item {  // gives way to the arenas and to other tabs
        id: home

        visible: root.screen.tabManager.currentIndex === Panel_Main.HomeTab && !root.screen.arenas.shown
        anchors.fill: parent

        Picture {  // the house's crest over its gate
            source: root.screen.gameLogo
            width: 176 + root.spare * 0.3
            height: width
            y: root.floor - 836 + 104 - height
            anchors.horizontalCenter: parent.horizontalCenter
        }
        Picture {
            name: "hero"
            width: 664
            height: 542
            y: root.floor + 40 - height
            anchors.horizontalCenter: parent.horizontalCenter
        }

        Column {  // from the floor up: the nearest to the thumb come first
            anchors { left: parent.left; leftMargin: 21; bottom: parent.top; bottomMargin: -root.floor + 14 }
            Repeater {
                model: root.screen.announcements.leftButtons
                HomeNiche {
                    required property SpecialDevAnnouncementButton row

                    visible: row.shown
                    picture: row.specialAnnouncementIcon
                    text: row.timerText
                    isClock: row.isClock
                    onClicked: row.Click()
                }
            }
            HomeNiche {
                visible: root.screen.referral.shown
                picture: Theme.picture("invite")
                text: Theme.words("invite_friend")
                onClicked: root.screen.referral.Click()
            }
            HomeNiche {
                picture: Theme.picture("wheel")
                lit: root.screen.luckyWheel.ready
                text: lit ? Theme.words("ready_now") : root.screen.luckyWheel.timerText || Theme.words("wheel")
                isClock: !lit && root.screen.luckyWheel.timerText
                onClicked: root.screen.luckyWheel.Click()
            }
            HomeNiche {
                visible: root.screen.poorPeople.shown
                picture: Theme.picture("gift")
                text: Theme.words("free_rewards")
                lit: root.screen.poorPeople.active
                count: root.screen.poorPeople.itemsCount
                seen: root.screen.poorPeople.seenBefore
                onClicked: root.screen.poorPeople.Click()
            }
            HomeNiche {
                picture: Theme.picture("trophy")
                text: Theme.words("ranking")
                onClicked: root.screen.OnLeaderboardButtonClick()
            }
        }
        Column {
            anchors { right: parent.right; rightMargin: 21; bottom: parent.top; bottomMargin: -root.floor + 14 }
            Repeater {
                model: root.screen.announcements.rightButtons
                HomeNiche {
                    required property SpecialDevAnnouncementButton row

                    visible: row.shown
                    picture: row.specialAnnouncementIcon
                    text: row.timerText
                    isClock: row.isClock
                    onClicked: row.Click()
                }
            }
            HomeNiche {
                visible: root.screen.productPlacement.shown
                picture: root.screen.productPlacement.productPlacementIcon
                text: root.screen.productPlacement.productPlacementLabel
                onClicked: root.screen.productPlacement.Click()
            }
            HomeNiche {
                visible: root.screen.specialOffer.shown
                picture: Theme.picture("offer")
                text: root.screen.specialOffer.timerText
                isClock: true
                onClicked: root.screen.specialOffer.Click()
            }
            HomeNiche {
                visible: root.screen.rollingOffer.shown
                picture: Theme.picture("packs")
                text: root.screen.rollingOffer.timerText
                isClock: true
                onClicked: root.screen.rollingOffer.Click()
            }
            HomeNiche {
                visible: root.screen.welcomeOffer.shown
                picture: Theme.picture("packs")
                text: root.screen.welcomeOffer.timerText
                isClock: true
                onClicked: root.screen.welcomeOffer.Click()
            }
            HomeNiche {
                visible: root.screen.cashReward.shown
                picture: Theme.picture("cash")
                lit: root.screen.cashReward.active
                text: root.screen.cashReward.finished ? Theme.words("finished") : root.screen.cashReward.timerText
                isClock: !root.screen.cashReward.finished
                onClicked: root.screen.cashReward.Click()
            }
        }

        NewsLine {
            visible: root.screen.sliderText !== ""
            width: parent.width
            text: root.screen.sliderText
            y: root.floor + 10
        }

        Row {
            id: ways

            spacing: 20
            anchors {
                horizontalCenter: parent.horizontalCenter
                bottom: modes.top
                bottomMargin: 20 + root.spare * 0.03
            }

            GameButton {
                width: root.screen.booster.shown ? 836 : 1032
                height: 172 + root.spare * 0.1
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
                    anchors {
                        horizontalCenter: parent.horizontalCenter
                        bottom: parent.bottom
                        bottomMargin: 14 + root.spare * 0.05
                    }
                }
            }
            Item {  // what it brings counts more while this runs
                visible: root.screen.booster.shown
                width: 176
                height: 172 + root.spare * 0.1

                Enamel {
                    anchors.fill: parent
                    paint: root.screen.booster.active ? "violet" : "night"
                    radius: Theme.radiusLarge
                    sunk: boosterTouch.pressed
                    Picture {
                        visible: root.screen.booster.active
                        name: "glow"
                        width: 176
                        height: 176
                        anchors { centerIn: parent; verticalCenterOffset: -18 }
                    }
                    Picture {
                        source: root.screen.booster.icon
                        width: 104
                        height: 104
                        anchors { centerIn: parent; verticalCenterOffset: -18 }
                    }
                    GameText {
                        text: root.screen.booster.active
                            ? root.screen.booster.timerText
                            : Theme.text("General", "time_booster")
                        font.pixelSize: 24
                        lip: Theme.ink
                        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 2 }
                    }
                }
                MouseArea { id: boosterTouch; anchors.fill: parent; onClicked: root.screen.booster.Click() }
            }
        }
        Row {
            id: modes

            spacing: 24
            anchors {
                horizontalCenter: parent.horizontalCenter
                bottom: parent.bottom
                bottomMargin: tabs.height + 40 + root.spare * 0.07
            }
            NicheButton {
                title: true
                text: Theme.words(root.screen.arenas.twoPlayerLocked ? "from_level_two" : "two_players")
                paint: "ruby"
                onClicked: root.screen.OnOnlineButtonClick(2)
                Picture {
                    name: "pair"
                    width: 196
                    height: 196
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                }
            }
            NicheButton {
                title: true
                text: Theme.words("offline")
                paint: "lapis"
                onClicked: root.screen.OnOfflineButtonClick()
                Picture {
                    name: "dice"
                    width: 148
                    height: 148
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                }
            }
            NicheButton {
                title: true
                text: Theme.words(root.screen.ludoPassButtonSoon ? "soon" : "ludo_pass")
                paint: "violet"
                onClicked: root.screen.OnLudoPassButtonClick()
                Picture {
                    name: "crown"
                    width: 148
                    height: 148
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                }
            }
        }
    }

    Repeater {  // the other tabs' pages, each made when it is first seen
        model: root.screen.pages
        Loader {
            id: slot

            required property Page row
            readonly property bool shown: row.shown

            visible: shown && !root.screen.arenas.shown
            anchors.fill: parent
            onShownChanged: if (shown && !item) setSource(ClientCoordinator.TemplateOf(row), { screen: row })
        }
    }

    TabBar {
        id: tabs

        visible: !root.screen.arenas.shown
        anchors.bottom: parent.bottom
        current: root.screen.tabManager.currentIndex
        tabs: [{ icon: "clan", text: Theme.words("clan") }, { icon: "friends", text: Theme.words("friends") },
               { icon: "home", text: Theme.words("home") }, { icon: "chest", text: Theme.words("inventory") },
               { icon: "shop", text: Theme.words("shop") }]
        onPicked: index => root.screen.SwitchTabs(index)

        Item {  // over the clan's tab: unread words, and re-rolls that wait there
            width: 216
            height: 160
            anchors { left: parent.left; bottom: parent.bottom }
            Picture {
                id: light

                visible: root.screen.group.glows
                name: "glow"
                opacity: 0
                width: 208
                height: 208
                anchors { centerIn: parent; verticalCenterOffset: -24 }
                Moments { running: root.screen.group.glows; onCome: glow.start() }
                SequentialAnimation {
                    id: glow

                    NumberAnimation { target: light; property: "opacity"; from: 0; to: 0.6; duration: 1200 }
                    NumberAnimation { target: light; property: "opacity"; to: 0; duration: 1200 }
                }
            }
            Badge {
                visible: root.screen.groupTabButtonAlert
                text: "!"
                anchors { right: parent.horizontalCenter; rightMargin: 22; top: parent.top; topMargin: 2 }
            }
            Rectangle {
                visible: root.screen.group.noticeSign
                width: 88
                height: 48
                radius: 24
                color: root.screen.group.isNew ? Theme.enamel.emerald[2] : Theme.enamel.lapis[2]
                border { width: Theme.contour; color: Theme.ink }
                anchors { left: parent.horizontalCenter; leftMargin: 8; top: parent.top; topMargin: 2 }
                Picture {
                    source: "qrc:/assets/pictures/sprites/TokenReroll.svg"
                    width: 48
                    height: 48
                    anchors { left: parent.left; leftMargin: 2; verticalCenter: parent.verticalCenter }
                }
                GameText {
                    text: root.screen.group.countText
                    font.pixelSize: 26
                    anchors { right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
                }
            }
        }
    }
}
