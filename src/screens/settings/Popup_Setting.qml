import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_Setting screen

    component Choice: ListRow {
        id: choice

        property bool on
        signal toggled

        width: parent.width
        Toggle { on: choice.on; onToggled: choice.toggled() }
    }
    component Way: GameButton { kind: "secondary"; fontSize: 32; width: 368; height: 100 }

    popup: screen

    PopupFrame {
        title: Theme.words("settings")
        height: 272 + body.height
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        Column {
            id: body

            width: parent.width
            spacing: 16

            Choice {
                icon: "music"
                title: Theme.words("music")
                on: root.screen.musicOn
                onToggled: root.screen.MusicButton()
            }
            Choice {
                icon: "sound"
                title: Theme.words("sounds")
                on: root.screen.sfxOn
                onToggled: root.screen.SFXButton()
            }
            ListRow {
                visible: root.screen.showLanguage
                width: parent.width
                icon: "language"
                title: Theme.words("language")
                GameButton {
                    text: root.screen.languages[root.screen.language] ?? ""
                    kind: "secondary"
                    fontSize: 30
                    width: 208
                    height: 84
                    onClicked: root.screen.LanguageChange((root.screen.language + 1) % root.screen.languages.length)
                }
            }
            Item { width: 1; height: 8 }
            Flow {
                spacing: 24
                width: parent.width

                Way { text: Theme.words("support"); onClicked: root.screen.SupportButton() }
                Way { visible: root.screen.showTerms; text: Theme.words("terms"); onClicked: root.screen.TOSButton() }
                Way {
                    visible: root.screen.showConsent
                    text: Theme.words("consent")
                    onClicked: root.screen.ManageConsentButton()
                }
                Way {
                    visible: root.screen.showAccount
                    text: Theme.words("link_account")
                    onClicked: root.screen.LinkAccountButton()
                }
                Way {
                    visible: root.screen.showAccount
                    text: Theme.words("change_account")
                    onClicked: root.screen.ChangeAccountButton()
                }
                Way {
                    visible: root.screen.showLeaveMatch
                    text: Theme.words("leave_match")
                    kind: "danger"
                    onClicked: root.screen.LeaveMatchButton()
                }
            }
        }
        GameText {
            text: root.screen.version
            color: Theme.textOnIvorySoft
            font.pixelSize: 24
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -24 }
        }
    }
}
