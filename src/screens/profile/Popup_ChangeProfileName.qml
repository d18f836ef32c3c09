import QtQuick
import Ludo

// Another name: the first one is free, later ones cost gems.
PopupLayer {
    id: root

    required property Popup_ChangeProfileName screen

    popup: screen

    PopupFrame {
        title: Theme.words("new_name")
        height: 232 + body.height
        anchors { centerIn: parent; verticalCenterOffset: -160 }  // the keyboard needs its place
        onClosed: root.screen.Close()

        Column {
            id: body

            width: parent.width
            spacing: 20

            InputLine {
                icon: "pencil"
                hint: Theme.words("write_name")
                maximumLength: 15
                errorText: root.screen.errorMsgText
                onTextChanged: root.screen.OnValueChanged(text)
                onAccepted: if (root.screen.submitEnabled) root.screen.SubmitButton()
                Component.onCompleted: write()
            }
            GameButton {
                visible: root.screen.free
                enabled: root.screen.submitEnabled
                text: Theme.words("save_free")
                width: 760
                height: 128
                onClicked: root.screen.SubmitButton()
            }
            PriceButton {
                visible: !root.screen.free
                enabled: root.screen.submitEnabled
                words: Theme.words("save")
                priceText: root.screen.price
                priceIcon: Theme.picture("gem")
                width: 760
                onClicked: root.screen.SubmitButton()
            }
        }
    }
}
