import QtQuick
import Ludo

// Two ways to an account that can't be lost, or back into one.
PopupLayer {
    id: root

    required property Popup_LinkAccount screen

    popup: screen
    dims: !screen.followUp  // what follows dims by itself

    PopupFrame {
        visible: !root.screen.followUp
        title: root.screen.titleText
        height: 232 + body.height
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        Column {
            id: body

            width: parent.width
            spacing: 32

            GameText {
                width: parent.width
                text: root.screen.quidText
                color: Theme.textOnIvory
                font.pixelSize: 34
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }
            Row {
                spacing: 24
                NicheButton {
                    text: root.screen.linkPhoneText
                    paint: "ruby"
                    enabled: root.screen.phoneEnabled
                    onClicked: root.screen.PhoneButton()
                    width: 368
                    height: 356
                    Picture {
                        name: "phone"
                        width: 156
                        height: 156
                        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                    }
                    Picture {
                        visible: !parent.enabled
                        name: "check"
                        width: 84
                        height: 84
                        anchors { right: parent.right; top: parent.top; margins: 12 }
                    }
                }
                NicheButton {
                    text: root.screen.linkEmailText
                    paint: "lapis"
                    enabled: root.screen.emailEnabled
                    onClicked: root.screen.EmailButton()
                    width: 368
                    height: 356
                    Picture {
                        name: "mail"
                        width: 156
                        height: 156
                        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                    }
                    Picture {
                        visible: !parent.enabled
                        name: "check"
                        width: 84
                        height: 84
                        anchors { right: parent.right; top: parent.top; margins: 12 }
                    }
                }
            }
        }
    }
    Loader {
        id: next

        readonly property Popup followUp: root.screen.followUp

        anchors.fill: parent
        onFollowUpChanged: if (followUp) setSource(ClientCoordinator.TemplateOf(followUp), { screen: followUp })
    }
}
