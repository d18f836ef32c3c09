import QtQuick
import Ludo

// One of the winners! A phone number and the code that proves it, so that the prize finds its way.
PopupLayer {
    id: root

    required property Popup_CashRewardWinner screen
    readonly property bool asksNumber: !screen.verifySection && !screen.confirmed

    popup: screen

    PopupFrame {
        title: Theme.words("you_are_winner")
        height: 232 + body.height
        anchors { centerIn: parent; verticalCenterOffset: -120 }
        onClosed: root.screen.Close()

        Column {
            id: body

            width: parent.width
            spacing: 24

            BannerFrame {
                source: root.screen.banner
                width: 760
                height: 318
                Sparks {
                    id: joy

                    paints: ["gold", "ruby", "turquoise", "lapis"]
                    count: 26
                    reach: 520
                    anchors.centerIn: parent
                }
                Timer { interval: 500; running: true; onTriggered: joy.burst() }
            }
            GameText {
                visible: root.asksNumber
                text: Theme.words("winner_phone")
                color: Theme.textOnIvory
                font.pixelSize: 36
                wrapMode: Text.Wrap
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
            }
            InputLine {
                visible: root.asksNumber
                icon: "phone"
                hint: Theme.words("phone_hint")
                text: root.screen.input
                errorText: root.screen.inputErrorText
                inputMethodHints: Qt.ImhDialableCharactersOnly
                onTextChanged: root.screen.input = text
            }
            GameButton {
                visible: root.asksNumber
                enabled: root.screen.sendEnabled
                text: Theme.words("get_code")
                fontSize: 44
                width: 760
                height: 132
                onClicked: root.screen.SendOtp()
            }
            CodeEntry {
                visible: root.screen.verifySection
                hintText: Theme.words("winner_code")
                text: root.screen.otpInput
                errorText: root.screen.otpInputErrorText
                timerText: root.screen.otpResendTimer
                submitEnabled: root.screen.submitEnabled
                sendAgainEnabled: root.screen.resendEnabled
                onTextChanged: root.screen.otpInput = text
                onSubmitted: root.screen.Verify()
                onSentAgain: root.screen.ResendOtp()
            }
            GameText {
                visible: root.screen.confirmed
                text: Theme.text("General", "mobile_number_contact")
                color: Theme.textOnIvory
                font.pixelSize: 42
                wrapMode: Text.Wrap
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }
}
