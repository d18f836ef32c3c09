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
            }
            GameButton {
                enabled: root.screen.submitEnabled
                text: Theme.words(root.screen.free ? "save_free" : "save")
                icon: root.screen.free ? "" : "gem"
                width: 760
                height: 128
                onClicked: root.screen.SubmitButton()
            }
        }
    }
}
