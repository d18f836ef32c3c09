import QtQuick
import Ludo

// The clan's settings: all but the name are free.
PopupLayer {
    id: root

    required property Popup_EditGroup screen

    popup: screen

    PopupFrame {
        title: Theme.words("edit_clan")
        width: 1032
        height: form.height + save.height + 256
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

            Item {
                width: 856
                height: 108
                GameText {
                    text: root.screen.groupNameText
                    color: Theme.textOnIvory
                    font.pixelSize: 48
                    anchors {
                        left: parent.left
                        leftMargin: 12
                        right: rename.left
                        rightMargin: 16
                        verticalCenter: parent.verticalCenter
                    }
                }
                GameButton {
                    id: rename

                    text: Theme.words("change_name")
                    kind: "secondary"
                    fontSize: 30
                    width: 264
                    height: 92
                    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                    onClicked: root.screen.ChangeNameButton()
                }
            }
        }
        GameButton {
            id: save

            enabled: !root.screen.busy
            text: Theme.words("save")
            title: true
            fontSize: 46
            width: parent.width
            height: 140
            anchors { top: form.bottom; topMargin: 24 }
            onClicked: root.screen.SaveGroupEditsButton()
        }
    }
}
