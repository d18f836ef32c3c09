import QtQuick
import Ludo

// The end of a match, over the board that is still there.
PopupLayer {
    id: root

    required property Popup_MatchResult screen
    readonly property bool won: screen.ending === Popup_MatchResult.YouWin

    popup: screen

    Picture {
        source: "qrc:/assets/pictures/scenes/" + ["win", "lose", "cancel"][root.screen.ending] + ".svg"
        width: 960
        height: 960
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: -280 }
    }
    Avatar {
        id: me

        picture: root.screen.selfAvatar
        frame: root.screen.selfFrame
        width: 264
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: 300 }
    }
    GameText {
        title: true
        text: Theme.words(["you_won", "you_lost", "match_canceled"][root.screen.ending])
        font.pixelSize: 88
        lip: root.won ? Theme.enamel.gold[3] : Theme.ink
        color: root.won ? Theme.textEarned : Theme.textOnNight
        anchors { horizontalCenter: parent.horizontalCenter; top: me.bottom; topMargin: 24 }
    }
    GameText {
        text: root.screen.selfName
        font.pixelSize: 40
        color: Theme.textOnNightSoft
        anchors { horizontalCenter: parent.horizontalCenter; top: me.bottom; topMargin: 160 }
    }
    GameButton {
        text: Theme.words("continue")
        title: true
        width: 480
        height: 136
        enabled: root.screen.closeButtonShown
        scale: enabled ? 1 : 0
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 144 }
        onClicked: root.screen.Close()
        Behavior on scale { NumberAnimation { duration: 500; easing.type: Easing.OutBack } }
    }
}
