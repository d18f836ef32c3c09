import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_EnterSupporter screen

    popup: screen

    PopupFrame {
        title: Theme.words("your_message")
        height: 232 + body.height
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        Column {
            id: body

            width: parent.width
            spacing: 20

            GameText {
                text: Theme.words("your_message_text")
                color: Theme.textOnIvory
                font.pixelSize: 34
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                bottomPadding: 12
            }
            InputLine {
                hint: Theme.words("title_hint")
                text: root.screen.titleMessageInput
                errorText: root.screen.titleMessageErrorText
                maximumLength: 40
                onTextChanged: root.screen.titleMessageInput = text
                onEditingFinished: root.screen.TitleMessageInputOnEndEdit()
            }
            InputBox {
                hint: Theme.words("text_hint")
                text: root.screen.textMessageInput
                errorText: root.screen.textMessageErrorText
                onTextChanged: root.screen.textMessageInput = text
                onEditingFinished: root.screen.TextMessageInputOnEndEdit()
            }
            InputLine {
                icon: "camera"
                hint: Theme.words("instagram_hint")
                text: root.screen.instagramInput
                onTextChanged: root.screen.instagramInput = text
                onEditingFinished: root.screen.InstagramInputOnEndEdit()
            }
            InputLine {
                icon: "plane"
                hint: Theme.words("telegram_hint")
                text: root.screen.telegramInput
                onTextChanged: root.screen.telegramInput = text
                onEditingFinished: root.screen.TelegramInputOnEndEdit()
            }
            InputLine {
                icon: "globe"
                hint: Theme.words("website_hint")
                text: root.screen.websiteInput
                inputMethodHints: Qt.ImhUrlCharactersOnly
                onTextChanged: root.screen.websiteInput = text
            }
            Row {
                spacing: 20
                GameButton {
                    text: Theme.words("see_card")
                    fontSize: 42
                    width: 476
                    height: 132
                    onClicked: root.screen.OnSubmitButton()
                }
                GameButton {
                    text: Theme.words("skip")
                    kind: "secondary"
                    fontSize: 38
                    width: 264
                    height: 132
                    onClicked: root.screen.OnSkipButton()
                }
            }
        }
    }
    LoadingCover { visible: root.screen.loading }
}
