import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_DonationRequestResult screen

    popup: screen

    PopupFrame {
        title: root.screen.popupNameText
        width: 1032
        height: body.height + 248
        anchors { centerIn: parent; verticalCenterOffset: 16 }
        onClosed: root.screen.Close()

        Column {
            id: body

            width: parent.width
            spacing: 16

            Item {
                width: parent.width
                height: 452
                Niche { paint: "gold"; width: 452; height: 452; anchors.horizontalCenter: parent.horizontalCenter }
                Item {
                    id: counter

                    width: 300
                    height: 340
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 8 }
                    Picture {
                        source: "qrc:/assets/pictures/sprites/TokenReroll.svg"
                        width: 248
                        height: 248
                        anchors.horizontalCenter: parent.horizontalCenter
                    }
                    Rectangle {
                        width: 200
                        height: 96
                        radius: 48
                        color: Theme.ink
                        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                        GameText {
                            text: root.screen.RerollsCountText
                            font.pixelSize: 62
                            color: Theme.textEarned
                            anchors { centerIn: parent; verticalCenterOffset: -2 }
                        }
                    }
                }
            }
            GameText {
                text: root.screen.infoMsgText
                color: Theme.textOnIvory
                font.pixelSize: 37
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
                width: parent.width
            }
            GameText {
                text: root.screen.donatorsSectionNameText
                color: Theme.enamel.turquoise[3]
                font.pixelSize: 32
                width: parent.width
                height: 60
            }
            ListView {
                clip: true
                spacing: 12
                width: parent.width
                height: Math.min(contentHeight, 720 + (root.height - 1920))
                model: root.screen.currentList
                delegate: PlayerRow {
                    id: item

                    required property DonatorsItemPresenter row

                    width: ListView.view.width
                    number: item.row.number
                    picture: item.row.avatarImage
                    frame: item.row.frameImage
                    level: item.row.level
                    levelStar: item.row.levelStar
                    name: item.row.nameText
                    onClicked: item.row.OnClick()
                    onProfileClicked: item.row.OnClick()
                    Row {
                        spacing: 10
                        GameText {
                            text: item.row.amount
                            color: Theme.textOnIvory
                            font.pixelSize: 46
                            anchors.verticalCenter: parent.verticalCenter
                        }
                        Picture {
                            source: "qrc:/assets/pictures/sprites/TokenReroll.svg"
                            width: 76
                            height: 76
                            anchors.verticalCenter: parent.verticalCenter
                        }
                    }
                }
            }
        }
    }
    FlyingTokens {
        generator: root.screen.itemGenerator
        picture: "qrc:/assets/pictures/sprites/TokenReroll.svg"
        size: 116
        from: Qt.point(540, root.height * 0.74)
        to: Qt.point(540, root.height * 0.33)
        targetContent: counter
    }
}
