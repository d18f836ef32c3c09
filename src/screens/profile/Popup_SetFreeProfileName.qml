import QtQuick
import Ludo

// The first thing a new player is asked: his name.
PopupLayer {
    id: root

    required property Popup_SetFreeProfileName screen

    popup: screen

    PopupFrame {
        title: Theme.words("choose_name")
        closable: root.screen.closeButton
        height: 232 + body.height
        anchors { centerIn: parent; verticalCenterOffset: -160 }  // the keyboard needs its place
        onClosed: root.screen.Close()

        Column {
            id: body

            width: parent.width
            spacing: 20

            Picture { name: "pair"; width: 268; height: 268; anchors.horizontalCenter: parent.horizontalCenter }
            GameText {
                width: parent.width
                text: Theme.words("choose_name_why")
                color: Theme.textOnIvory
                font.pixelSize: 32
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }
            InputLine {
                hint: Theme.words("write_name")
                text: root.screen.profileNameInput
                errorText: root.screen.profileNameInputErrorText
                onTextChanged: root.screen.profileNameInput = text
                onAccepted: root.screen.SetProfileName()
            }
            GameButton {
                text: Theme.words("save")
                width: 760
                height: 128
                enabled: root.screen.submitNameButton
                onClicked: root.screen.SetProfileName()
            }
        }
    }
}
