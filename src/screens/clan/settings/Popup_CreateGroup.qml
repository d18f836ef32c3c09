import QtQuick
import Ludo

// A clan of one's own.
PopupLayer {
    id: root

    required property Popup_CreateGroup screen

    popup: screen

    PopupFrame {
        title: Theme.words("new_clan")
        width: 1032
        height: form.height + submit.height + 256
        anchors { centerIn: parent; verticalCenterOffset: 16 }
        onClosed: root.screen.Close()

        ClanForm {
            id: form

            avatar: root.screen.groupAvatar
            description: root.screen.description
            onDescriptionChanged: root.screen.description = description
            open: root.screen.open
            openText: root.screen.openText
            locationShown: root.screen.locationRow
            locationText: root.screen.locationText
            onChooseAvatar: root.screen.ChooseAvatar()
            onChangeOpen: root.screen.ChangeOpenState()
            onChooseLocation: root.screen.ChooseLocation()

            InputLine {
                width: 856
                text: root.screen.groupName
                hint: Theme.words("clan_name")
                errorText: root.screen.nameError
                maximumLength: 15
                onTextChanged: root.screen.OnNameInputValueChanged(text)
            }
        }
        PriceButton {
            id: submit

            enabled: !root.screen.busy
            words: Theme.words("build")
            priceText: root.screen.costText
            priceIcon: root.screen.costIcon
            width: parent.width
            height: 148
            anchors { top: form.bottom; topMargin: 24 }
            onClicked: root.screen.CreateGroupButton()
        }
    }
}
