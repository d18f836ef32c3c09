import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_OfflineOptions screen

    popup: screen

    // One of two choices, as a lit niche.
    component Choice: Item {
        id: choice

        property string text
        property string icon
        property string paint: "lapis"
        property bool chosen: false
        signal clicked

        width: 368
        height: 336

        Rectangle {
            visible: choice.chosen
            anchors { fill: parent; margins: -10 }
            radius: Theme.radiusLarge + 8
            color: Theme.textEarned
            border { width: Theme.contour; color: Theme.ink }
        }
        Enamel {
            anchors.fill: parent
            paint: choice.chosen ? choice.paint : "steel"
            radius: Theme.radiusLarge
            glossy: false
            sunk: touch.pressed

            Niche {
                paint: choice.chosen ? choice.paint : "steel"
                object: choice.icon
                objectSize: 144
                width: 248
                height: 248
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 4 }
            }
            GameText {
                text: choice.text
                lip: Theme.enamel[choice.chosen ? choice.paint : "steel"][3]
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 8 }
            }
        }
        MouseArea { id: touch; anchors.fill: parent; onClicked: choice.clicked() }
    }

    PopupFrame {
        title: Theme.words("offline_game")
        height: 232 + choices.height
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        Column {
            id: choices

            width: parent.width
            spacing: 40

            Row {
                spacing: 24
                Choice {
                    text: Theme.words("on_this_device")
                    icon: "pair"
                    paint: "ruby"
                    chosen: !root.screen.againstBots
                    onClicked: root.screen.OnClickSelectMode(Popup_OfflineOptions.People)
                }
                Choice {
                    text: Theme.words("against_bots")
                    icon: "dice"
                    chosen: root.screen.againstBots
                    onClicked: root.screen.OnClickSelectMode(Popup_OfflineOptions.Bots)
                }
            }
            Row {
                spacing: 24
                GameButton {
                    text: Theme.words("two_players")
                    kind: root.screen.fourPlayers ? "quiet" : "secondary"
                    width: 368
                    onClicked: root.screen.OnClickSelectPlayer(2)
                }
                GameButton {
                    text: Theme.words("four_players")
                    kind: root.screen.fourPlayers ? "secondary" : "quiet"
                    width: 368
                    onClicked: root.screen.OnClickSelectPlayer(4)
                }
            }
            GameButton {
                text: Theme.words("play")
                title: true
                fontSize: 52
                width: parent.width
                height: 144
                onClicked: root.screen.OnClickPlayBtn()
            }
        }
    }
}
