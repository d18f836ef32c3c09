import QtQuick
import Ludo

PopupLayer {
    id: root

    required property Popup_PreviewSupporter screen

    popup: screen

    Column {
        spacing: 56
        anchors { centerIn: parent; verticalCenterOffset: -40 }

        TitlePlate { text: Theme.words("preview"); width: 760; anchors.horizontalCenter: parent.horizontalCenter }
        SupporterCard {
            card: root.screen.zedeItemPresenter
            anchors.horizontalCenter: parent.horizontalCenter
            SequentialAnimation on scale {
                NumberAnimation { from: 0.7; to: 1; duration: 360; easing.type: Easing.OutBack }
            }
        }
        Row {
            spacing: 24
            anchors.horizontalCenter: parent.horizontalCenter
            GameButton {
                text: Theme.words("publish")
                fontSize: 48
                width: 480
                height: 140
                onClicked: root.screen.OnConfirmButton()
            }
            GameButton {
                text: Theme.words("edit")
                kind: "secondary"
                fontSize: 42
                width: 320
                height: 140
                onClicked: root.screen.Close()
            }
        }
    }
    LoadingCover { visible: root.screen.loading }
}
