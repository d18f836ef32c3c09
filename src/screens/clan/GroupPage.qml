import QtQuick
import Ludo

Item {
    id: root

    required property GroupPage screen

    component Section: Loader {  // made when it is first shown
        required property QtObject part
        property bool shown

        visible: shown
        anchors.fill: parent
        onShownChanged: if (shown && !item) setSource(ClientCoordinator.TemplateOf(part), { screen: part })
    }

    Backdrop { name: "night" }
    Item {
        anchors { fill: parent; bottomMargin: 184 }

        Section { part: root.screen.groupChatSection; shown: root.screen.section === GroupPage.GroupChat }
        Section { part: root.screen.playerHasNoGroupSection; shown: root.screen.section === GroupPage.PlayerHasNoGroup }
        Column {
            visible: root.screen.section === GroupPage.PlayerLevelBelow
            spacing: 20
            anchors { centerIn: parent; verticalCenterOffset: -40 }

            Niche {
                paint: "steel"
                width: 560
                height: 560
                anchors.horizontalCenter: parent.horizontalCenter
                Picture {
                    name: "clan"
                    width: 300
                    height: 300
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 60 }
                }
                Picture {
                    name: "lock"
                    width: 168
                    height: 168
                    anchors {
                        horizontalCenter: parent.horizontalCenter
                        horizontalCenterOffset: 110
                        bottom: parent.bottom
                        bottomMargin: 24
                    }
                }
            }
            GameText {
                title: true
                text: Theme.words("clans_locked")
                font.pixelSize: 52
                lip: Theme.ink
                anchors.horizontalCenter: parent.horizontalCenter
            }
            GameText {
                text: Theme.words("clans_locked_tip")
                font.pixelSize: 34
                color: Theme.textOnNightSoft
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
                width: 860
                anchors.horizontalCenter: parent.horizontalCenter
            }
        }
    }
    Waiting { visible: root.screen.loading && root.screen.section === GroupPage.NotKnown }
}
