import QtQuick
import Ludo

// The tournament runs: what it is, and the way to its ranking. When it is over, the way to the winners' names.
PopupLayer {
    id: root

    required property Popup_CashRewardIntroduction screen

    popup: screen

    PopupFrame {
        title: Theme.words("cash_reward")
        height: 232 + body.height
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        Column {
            id: body

            width: parent.width
            spacing: 12

            BannerFrame { source: root.screen.bannerImage; width: 760; height: 318 }
            Item {
                width: 760
                height: root.screen.logo ? 364 : 516
                Picture {
                    visible: root.screen.logo
                    name: "event-logo"
                    width: 348
                    height: 348
                    anchors.centerIn: parent
                    SequentialAnimation on scale {
                        NumberAnimation { from: 0.4; to: 1; duration: 420; easing.type: Easing.OutBack }
                    }
                }
                BoosterCard { visible: !root.screen.logo; row: root.screen.booster; anchors.centerIn: parent }
            }
            GameText {
                text: root.screen.description1
                color: Theme.textOnIvory
                font.pixelSize: 42
                wrapMode: Text.Wrap
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
            }
            GameText {
                text: root.screen.description2
                color: Theme.textOnIvorySoft
                font.pixelSize: 33
                wrapMode: Text.Wrap
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
            }
            Item { width: 1; height: 12 }
            Row {
                spacing: 20
                anchors.horizontalCenter: parent.horizontalCenter
                GameButton {
                    text: root.screen.buttonText
                    fontSize: 46
                    width: 560
                    height: 136
                    onClicked: root.screen.OnButton()
                }
                HelpButton { size: 126; onClicked: root.screen.OpenTutorial() }
            }
        }
    }
}
