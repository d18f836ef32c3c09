import QtQuick
import Ludo

// The player's own room: who he is, how far he has come, what he plays with.
Item {
    id: root

    required property Panel_Profile screen
    readonly property UserDataProfileUI player: screen.profileUI
    readonly property UserDataInformationUI details: screen.informationUI
    readonly property real air: (height - 1730) / 7  // taller phones: more of it between the blocks

    component LinkButton: Item {  // a linked account is never lost, and is thanked for
        id: way

        property string icon
        property string text
        property url rewardIcon
        property string reward
        property bool linked

        width: 508
        height: 140
        enabled: !linked
        Enamel {
            anchors.fill: parent
            paint: way.linked ? "steel" : "turquoise"
            radius: Theme.radiusLarge
            sunk: wayTouch.pressed
            Picture {
                id: sign

                name: way.icon
                width: 88
                height: 88
                anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter }
            }
            Column {
                spacing: -6
                anchors {
                    left: sign.right
                    leftMargin: 16
                    right: parent.right
                    rightMargin: 12
                    verticalCenter: parent.verticalCenter
                }
                GameText {
                    text: way.text
                    font.pixelSize: 32
                    lip: Theme.enamel[way.linked ? "steel" : "turquoise"][3]
                    width: parent.width
                }
                Row {
                    visible: way.reward && !way.linked
                    spacing: 8
                    anchors.left: parent.left
                    Picture {
                        source: way.rewardIcon
                        width: 52
                        height: 52
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    GameText {
                        text: way.reward
                        font.pixelSize: 28
                        color: "#fff3b8"
                        lip: Theme.enamel.turquoise[3]
                        anchors.verticalCenter: parent.verticalCenter
                    }
                }
            }
            Picture {
                visible: way.linked
                name: "check"
                width: 72
                height: 72
                anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
            }
        }
        MouseArea { id: wayTouch; anchors.fill: parent; onClicked: root.player.OpenLinkAccountPopup() }
    }

    Backdrop { name: "night" }

    Item {  // the player's banner, with a khatam edge
        id: banner

        width: 1080
        height: 360
        Picture { source: root.player.bannerImage; anchors.fill: parent; fillMode: Image.PreserveAspectCrop }
        MouseArea { anchors.fill: parent; onClicked: root.player.OpenEditProfilePopup() }
    }
    IconButton {
        icon: "back"
        pointsBack: true
        anchors { left: parent.left; top: parent.top; margins: Theme.margin }
        onClicked: root.screen.Close()
    }
    IconButton {
        icon: "pencil"
        anchors { right: parent.right; top: parent.top; margins: Theme.margin }
        onClicked: root.player.OpenEditProfilePopup()
    }

    Avatar {
        id: me

        picture: root.player.avatarImage
        frame: root.player.frameImage
        width: 260
        level: root.player.level
        levelStar: root.player.levelStar
        anchors { left: parent.left; leftMargin: 36; verticalCenter: banner.bottom; verticalCenterOffset: -16 }
    }
    Column {
        id: who

        spacing: -4
        anchors {
            left: me.right
            leftMargin: 28
            right: parent.right
            rightMargin: 32
            top: banner.bottom
            topMargin: 2
        }
        GameText {
            text: root.player.nameText
            font.pixelSize: 50
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 32
            width: parent.width
            height: 80
        }
        Row {
            spacing: 12
            anchors.left: parent.left
            Item {
                width: id.implicitWidth + 60
                height: 56
                GameText {
                    id: id

                    text: root.player.profileIDText
                    font.pixelSize: 28
                    color: Theme.textOnNightSoft
                    anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                }
                Picture {
                    name: "copy"
                    width: 48
                    height: 48
                    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                }
                MouseArea { anchors { fill: parent; margins: -16 } onClicked: root.player.CopyProfileId() }
            }
            GameText { visible: since.visible; text: "·"; color: Theme.textOnNightSoft; height: 56 }
            GameText {
                id: since

                visible: root.player.registerDateText
                text: Theme.words("member_since") + " " + root.player.registerDateText
                font.pixelSize: 28
                color: Theme.textOnNightSoft
                height: 56
            }
        }
    }

    Item {  // the way to the next level, and the chest on it
        id: progress

        width: 1032
        height: 120
        anchors { horizontalCenter: parent.horizontalCenter; top: who.bottom; topMargin: 20 + root.air }

        ProgressBar {
            value: root.player.slider
            text: root.player.progressSliderText
            height: 60
            anchors { left: parent.left; right: chest.left; rightMargin: -28; verticalCenter: parent.verticalCenter }
        }
        Picture {
            visible: root.screen.progressionReady
            name: "glow"
            width: 220
            height: 220
            anchors.centerIn: chest
        }
        Picture {
            id: chest

            name: "chest"
            width: 128
            height: 128
            anchors { right: parent.right; verticalCenter: parent.verticalCenter; verticalCenterOffset: -8 }
            Shake { running: root.screen.progressionReady }
        }
        Badge {
            visible: root.screen.progressionReady
            text: "!"
            anchors { right: chest.right; top: chest.top; margins: -4 }
        }
        MouseArea { anchors.fill: parent; onClicked: root.screen.OpenProgression() }
    }

    Column {
        id: figures

        spacing: 16
        width: 1032
        anchors { horizontalCenter: parent.horizontalCenter; top: progress.bottom; topMargin: 16 + root.air }
        Row {
            spacing: 16
            Figure {
                width: 508
                icon: Theme.picture("coin")
                value: root.details.totalEarnedCoinText
                text: Theme.words("coins_won")
            }
            Figure {
                width: 508
                icon: "qrc:/assets/pictures/sprites/TokenReroll.svg"
                value: root.details.allGroupDonationText
                text: Theme.words("donations")
            }
        }
        Row {
            spacing: 16
            Figure {
                width: 333
                icon: Theme.picture("dice")
                value: root.details.gamesPlayedText
                text: Theme.words("games_played")
            }
            Figure {
                width: 334
                icon: Theme.picture("trophy")
                value: root.details.gamesWonText
                text: Theme.words("games_won")
            }
            Figure {
                width: 333
                icon: Theme.picture("star")
                value: root.details.winPercentageText
                text: Theme.words("win_rate")
            }
        }
    }

    Row {
        id: things

        spacing: 18
        anchors { horizontalCenter: parent.horizontalCenter; top: figures.bottom; topMargin: 24 + root.air }
        NicheButton {
            text: root.details.board.itemName
            note: Theme.words("change")
            paint: "ruby"
            width: 332
            height: 364
            onClicked: root.screen.ChangeBoard()
            Picture {
                source: root.details.board.picture
                width: 164
                height: 164
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            }
        }
        NicheButton {
            text: root.details.dice.itemName
            note: Theme.words("change")
            width: 332
            height: 364
            onClicked: root.screen.ChangeDice()
            Picture {
                source: root.details.dice.picture
                width: 160
                height: 160
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            }
        }
        NicheButton {
            text: root.details.piece.itemName
            note: Theme.words("change")
            paint: "violet"
            width: 332
            height: 364
            onClicked: root.screen.ChangePieces()
            ItemPicture {
                pieces: root.details.piece.pieces
                width: 160
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            }
        }
    }

    ClanPlate {
        id: clan

        clan: root.screen.clan
        width: 1032
        anchors { horizontalCenter: parent.horizontalCenter; top: things.bottom; topMargin: 20 + root.air }
        onClicked: root.screen.OpenGroupInspect()
    }
    Row {
        spacing: 16
        anchors { horizontalCenter: parent.horizontalCenter; top: clan.bottom; topMargin: 20 + root.air }
        LinkButton {
            icon: "phone"
            text: Theme.text("General", "mobile_number_link")
            rewardIcon: root.details.phoneNumberRewardIcon
            reward: root.details.phoneNumberRewardAmount
            linked: root.details.phoneNumberLinked
        }
        LinkButton {
            icon: "mail"
            text: Theme.text("General", "link_email")
            rewardIcon: "qrc:/assets/pictures/sprites/Coin_05.svg"
            reward: root.details.emailRewardAmount
            linked: root.details.emailLinked
        }
    }
    GameText {
        text: root.screen.versionNumber
        font.pixelSize: 24
        color: Theme.textOnNightSoft
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 8 }
    }
}
