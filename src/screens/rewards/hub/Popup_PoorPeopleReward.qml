import QtQuick
import Ludo

// Everything that can be had for nothing: three niches that fill with time, and a list of what waits to be found.
PopupLayer {
    id: root

    required property Popup_PoorPeopleReward screen

    component PopIn: SequentialAnimation {
        id: popIn

        property int after
        property real to: 1

        PropertyAction { value: 0 }
        PauseAnimation { duration: popIn.after }
        NumberAnimation { to: popIn.to; duration: 300; easing.type: Easing.OutBack }
    }

    component TimeItem: Item {
        id: item

        required property int index
        required property PoorPeopleTimeBasedItemPresenter row
        readonly property string paint: row.lit ? "turquoise" : "steel"

        width: 242
        height: 356

        Enamel {
            anchors.fill: parent
            paint: item.paint
            glossy: false
            sunk: touch.pressed

            Niche {
                id: niche

                paint: item.paint
                width: 214
                height: 214
                y: 8
                anchors.horizontalCenter: parent.horizontalCenter
            }
            Picture {
                source: item.row.icon
                width: 140
                height: 140
                anchors {
                    horizontalCenter: parent.horizontalCenter
                    bottom: niche.bottom
                    bottomMargin: item.row.lit ? 18 : 34
                }
                Swell { running: item.row.lit }
            }
            Item {
                visible: !item.row.lit && item.row.timertext !== ""
                anchors {
                    horizontalCenter: parent.horizontalCenter
                    verticalCenter: niche.bottom
                    verticalCenterOffset: -14
                }
                PopIn on scale { running: !item.row.lit; after: 1200 }
                TimeLeft {
                    text: item.row.timertext
                    height: 54
                    scale: Math.min(1, 218 / width)
                    anchors.centerIn: parent
                }
            }
            GameText {
                text: item.row.ready ? Theme.words("ready") : item.row.title
                color: item.row.ready ? Theme.textEarned : "#fffdf4"
                lip: Theme.enamel[item.paint][3]
                font.pixelSize: item.row.ready ? 40 : 34
                scale: Math.min(1, 214 / width)
                height: 56
                anchors { horizontalCenter: parent.horizontalCenter; top: niche.bottom; topMargin: 14 }
            }
            GameText {
                text: item.row.dscreption
                lip: Theme.enamel[item.paint][3]
                font.pixelSize: 26
                scale: Math.min(1, 218 / width)
                height: 40
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 8 }
            }
        }
        Badge {
            visible: item.row.ready
            text: "!"
            anchors { right: parent.right; top: parent.top; margins: -8 }
            PopIn on scale { running: item.row.ready; after: 200; to: 1.25 }
        }
        Picture {
            visible: !item.row.lit
            name: "lock"
            width: 72
            height: 72
            anchors { right: parent.right; top: parent.top; margins: -14 }
            PopIn on scale { running: !item.row.lit; after: 400 }
        }
        MouseArea { id: touch; anchors.fill: parent; onClicked: item.row.Click() }
    }

    component OneTimeItem: Item {
        id: gift

        required property PoorPeopleOneTimeItemPresenter row
        readonly property bool rewarding: row.rewardAmount !== ""

        width: 760
        height: Math.max(148, words.height + 34)

        Enamel {
            anchors.fill: parent
            paint: gift.row.claimed ? "steel" : gift.rewarding ? "turquoise" : "ivory"
            glossy: false
            sunk: press.pressed

            Niche {
                id: plate

                paint: gift.row.claimed ? "steel" : gift.rewarding ? "turquoise" : "lapis"
                width: 118
                height: 118
                anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter }
                Picture {
                    source: gift.row.icon
                    width: 76
                    height: 76
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 8 }
                }
            }
            Column {
                id: words

                readonly property bool onIvory: !gift.row.claimed && !gift.rewarding
                readonly property var paint: Theme.enamel[gift.row.claimed ? "steel" : "turquoise"]
                readonly property color edge: onIvory ? "transparent" : paint[3]

                spacing: -6
                anchors {
                    left: plate.right; leftMargin: 20
                    right: parent.right; rightMargin: gift.rewarding ? price.width + 28 : gift.row.claimed ? 112 : 24
                    verticalCenter: parent.verticalCenter
                }
                GameText {
                    width: parent.width
                    text: gift.row.title
                    color: words.onIvory ? Theme.textOnIvory : "#fffdf4"
                    lip: words.edge
                    font.pixelSize: 34
                    height: 52
                }
                GameText {
                    width: parent.width
                    text: gift.row.descteption
                    color: words.onIvory ? Theme.textOnIvorySoft : "#fffdf4"
                    font.pixelSize: 30
                    lineHeight: Theme.rightToLeft ? 0.75 : 0.86
                    wrapMode: Text.Wrap
                    maximumLineCount: 2
                }
            }
            Seldom {  // what it brings
                id: price

                shown: gift.rewarding
                anchors { right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }

                Rectangle {
                    width: Math.max(172, amount.width + 104)
                    height: 84
                    radius: 42
                    color: Theme.nightRaised
                    border { width: Theme.contour; color: Theme.ink }
                    Picture {
                        source: gift.row.picture
                        width: 78
                        height: 78
                        anchors { left: parent.left; leftMargin: -6; verticalCenter: parent.verticalCenter }
                    }
                    GameText {
                        id: amount

                        text: gift.row.rewardAmount
                        font.pixelSize: 32
                        anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
                    }
                }
            }
            Picture {
                visible: gift.row.claimed
                name: "check"
                width: 76
                height: 76
                anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
            }
        }
        MouseArea { id: press; anchors.fill: parent; onClicked: gift.row.Click() }
    }

    popup: screen

    PopupFrame {
        title: Theme.words("free_rewards")
        height: Math.min(root.height - 152, 2160)
        anchors { centerIn: parent; verticalCenterOffset: 20 }
        onClosed: root.screen.Close()

        Item {  // the cut leaves room for a card that swells
            id: banner

            clip: true
            width: parent.width + 80
            height: 248
            x: -40
            y: -60

            BannerPages {
                id: pages

                turning: root.screen.bannerScroll
                visible: !root.screen.rewardsBanner
                interactive: root.screen.banner.scrolls
                spacing: 80
                model: root.screen.banner.scrolls ? [sponsor, supporter] : [supporter]
                anchors { fill: parent; leftMargin: 40; rightMargin: 40; topMargin: 40 }
                delegate: Loader { required property Component modelData; sourceComponent: modelData }

                Component {
                    id: sponsor

                    BannerFrame { source: root.screen.banner.sponsorBanner; width: 760; height: 208 }
                }
                Component {
                    id: supporter

                    SupporterBanner {
                        card: root.screen.banner.supporter
                        onHelpClicked: root.screen.OnBestZedeTutorialButton()
                    }
                }
            }
            Seldom {
                shown: root.screen.rewardsBanner
                anchors.fill: pages

                Enamel {
                    paint: "ruby"
                    glossy: false

                    Picture { name: "inlay"; width: 372; height: 165; x: 4; y: 16 }
                    Picture { name: "inlay"; width: 372; height: 165; x: parent.width - width - 4; y: 16; mirror: true }
                    GameText {
                        title: true
                        text: Theme.words("every_day_gift")
                        font.pixelSize: 52
                        lip: Theme.enamel.ruby[3]
                        scale: Math.min(1, 680 / width)
                        anchors.centerIn: parent
                    }
                }
            }
        }
        PageDots {
            id: dots

            count: root.screen.banner.scrolls ? pages.count : 0
            current: root.screen.bannerScroll.page
            anchors { horizontalCenter: parent.horizontalCenter; top: banner.bottom; topMargin: 10 }
        }
        Row {
            id: top

            spacing: 17
            anchors { top: dots.bottom; topMargin: 22 }
            Repeater { model: root.screen.timeBased; TimeItem {} }
        }
        ListView {
            clip: true
            spacing: 14
            model: root.screen.oneTime
            delegate: OneTimeItem {}
            footer: Item { width: 1; height: 20 }
            move: Transition { NumberAnimation { property: "y"; duration: Theme.moveTime } }
            displaced: Transition { NumberAnimation { property: "y"; duration: Theme.moveTime } }
            anchors {
                left: parent.left
                right: parent.right
                top: top.bottom
                topMargin: 24
                bottom: parent.bottom
                bottomMargin: -46
            }
        }
    }
    LoadingCover { visible: root.screen.loadingObject }
}
