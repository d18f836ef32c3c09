import QtQuick
import Ludo

Item {
    id: root

    required property Panel_Authenticate screen
    readonly property bool publisher: screen.look === Panel_Authenticate.Publisher
    readonly property string logo: publisher ? "Quenda"
        : screen.look === Panel_Authenticate.Foreign ? "foreign" : "domestic"

    Backdrop {
        source: root.screen.sponsor != "" ? root.screen.sponsor
            : `qrc:/assets/pictures/scenes/${root.publisher ? "evening" : "splash"}.svg`
    }
    Picture {
        id: sign

        source: "qrc:/assets/pictures/sprites/GameLogo_" + root.logo + ".svg"
        width: 720
        height: 440
        y: root.height * 0.1
        anchors.horizontalCenter: parent.horizontalCenter
    }
    GameText {  // in the open sky, where a second line has room too
        text: root.screen.loadingTipText
        font.pixelSize: 38
        lip: Theme.ink
        width: 840
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
        anchors { horizontalCenter: parent.horizontalCenter; top: sign.bottom; topMargin: 24 }
    }
    Column {  // before the doorstep, between the pieces
        spacing: 28
        width: 720
        anchors { horizontalCenter: parent.horizontalCenter; bottom: info.top; bottomMargin: 56 }

        ProgressBar {
            width: parent.width
            height: 64
            value: root.screen.loadingSlider / 100
            text: root.screen.loadingPercentageText
        }
        GameButton {
            text: Theme.words("play_without_network")
            kind: "secondary"
            fontSize: 32
            height: 100
            anchors.horizontalCenter: parent.horizontalCenter
            onClicked: root.screen.OfflineButton()
        }
    }
    Row {
        id: info

        spacing: 40
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 40 }

        GameText { text: root.screen.version; font.pixelSize: 24; lip: Theme.ink }
        GameText { visible: text; text: root.screen.idText; font.pixelSize: 24; lip: Theme.ink }
    }
    HomeWall { visible: false; publisher: root.publisher }  // the next screen's, after all that is seen here
}
