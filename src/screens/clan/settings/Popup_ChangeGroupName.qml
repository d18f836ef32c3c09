import QtQuick
import Ludo

// A new name for the clan. It stands high, so that the keyboard hides nothing.
PopupLayer {
    id: root

    required property Popup_ChangeGroupName screen

    popup: screen

    PopupFrame {
        title: Theme.words("new_name")
        height: body.height + 240
        anchors {
            horizontalCenter: parent.horizontalCenter
            top: parent.top
            topMargin: 280 + (root.height - 1920) * 0.3
        }
        onClosed: root.screen.Close()

        Column {
            id: body

            width: parent.width
            spacing: 20
            InputLine {
                width: parent.width
                text: root.screen.nameInput
                hint: Theme.words("clan_name")
                errorText: root.screen.nameError
                maximumLength: 15
                onTextChanged: root.screen.OnNameInputValueChanged(text)
                onAccepted: root.screen.ChangeGroupName()
            }
            PriceButton {
                width: parent.width
                height: 148
                enabled: !root.screen.busy
                words: Theme.words("change_name")
                priceText: root.screen.costText
                priceIcon: root.screen.costIcon
                onClicked: root.screen.ChangeGroupName()
            }
        }
    }
}
