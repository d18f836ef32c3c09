import QtQuick
import Ludo

// The tournament: what can be won, who leads, and where the player stands.
Item {
    id: root

    required property Panel_CashReward screen

    Backdrop { name: "night" }

    IconButton {
        id: back

        icon: "back"
        pointsBack: true
        anchors { left: parent.left; leftMargin: 24; top: parent.top; topMargin: 24 }
        onClicked: root.screen.Close()
    }
    Row {  // points, and the tickets that they are worth
        spacing: 20
        anchors { right: parent.right; rightMargin: 24; verticalCenter: back.verticalCenter }
        CurrencyPill {
            help: true
            source: "qrc:/assets/pictures/sprites/CRC.svg"
            text: root.screen.selfRecord.scoreText
            width: 300
            onHelpClicked: root.screen.OpenTutorialCRC()
        }
        CurrencyPill {
            help: true
            icon: "ticket"
            text: root.screen.selfRecord.ticketText
            width: 260
            onHelpClicked: root.screen.OpenTutorialTicket()
        }
    }

    ListView {
        id: list

        clip: true
        spacing: 12
        bottomMargin: 24
        model: root.screen.currentList
        anchors {
            left: parent.left
            right: parent.right
            leftMargin: 24
            rightMargin: 24
            top: back.bottom
            topMargin: 12
            bottom: mine.top
        }
        delegate: LeaderboardRow {}
        header: Item {
            width: list.width
            height: 1248

            BannerPages {
                id: banners

                turning: root.screen.bannerScroll
                clip: true
                model: [root.screen.mainBanner, root.screen.secondaryBanner]
                width: parent.width
                height: 430
                delegate: BannerFrame {
                    required property url modelData

                    source: modelData
                    width: banners.width
                    height: 430
                }
            }
            TimeLeft {
                visible: root.screen.timerShown
                text: root.screen.timerText
                height: 68
                anchors {
                    horizontalCenter: parent.horizontalCenter
                    verticalCenter: banners.bottom
                    verticalCenterOffset: -4
                }
            }
            PageDots {
                count: 2
                current: root.screen.bannerScroll.page
                anchors { horizontalCenter: parent.horizontalCenter; top: banners.bottom; topMargin: 40 }
            }
            Podium {
                places: root.screen.topThree
                showsPrize: true
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 20 }
                onPrizeClicked: root.screen.bannerScroll.OnPageChange(1)
            }
        }
    }
    Rectangle {
        id: mine

        height: 172
        color: "#16237a"
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        KhatamStrip { width: parent.width; anchors.bottom: parent.top }
        LeaderboardRow {
            row: root.screen.selfRecord
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 20 }
        }
    }
    LoadingCover { visible: root.screen.loadingObject }
}
