import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_Ad screen
    readonly property string paint: screen.forGem ? "ruby" : "gold"

    popup: screen

    PopupFrame {
        title: root.screen.titleText
        height: 232 + body.height
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        Column {
            id: body

            width: parent.width
            spacing: 28

            Niche {
                id: niche

                paint: root.screen.ready ? root.paint : "steel"
                width: 520
                height: 520
                anchors.horizontalCenter: parent.horizontalCenter

                Picture {
                    id: prize

                    source: `qrc:/assets/pictures/sprites/${root.screen.forGem ? "Gem_04" : "Coin_05"}.svg`
                    width: 300
                    height: 300
                    transformOrigin: Item.Bottom
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 52 }
                    Swell { running: root.screen.ready }
                }
                TimeLeft {
                    visible: !root.screen.ready
                    text: root.screen.timerText
                    height: 104
                    anchors {
                        horizontalCenter: parent.horizontalCenter
                        verticalCenter: parent.bottom
                        verticalCenterOffset: -40
                    }
                }
            }
            GameText {
                width: parent.width
                height: 96
                text: root.screen.ready ? root.screen.descriptionText : Theme.words("not_yet")
                color: Theme.textOnIvory
                font.pixelSize: 40
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }
            GameButton {
                id: watch

                width: parent.width
                height: 148
                onClicked: root.screen.AdsButton()

                Row {
                    spacing: 20
                    anchors { centerIn: parent; verticalCenterOffset: -6 }
                    Picture {
                        visible: root.screen.ready
                        name: "advert"
                        width: 92
                        height: 92
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    GameText {
                        title: true
                        text: root.screen.ready ? Theme.words("watch") : Theme.words("ok")
                        font.pixelSize: 56
                        lip: Theme.enamel.turquoise[3]
                        anchors.verticalCenter: parent.verticalCenter
                    }
                }
            }
        }
    }
    LoadingCover { visible: root.screen.loadingObject }
}
