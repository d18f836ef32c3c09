import QtQuick
import Ludo

// The friends of the house have kept a gift for whoever was away.
PopupLayer {
    id: root

    required property Popup_WelcomeBack screen

    popup: screen

    PopupFrame {
        title: Theme.words("welcome_back")
        height: 232 + 640 + 340
        anchors.centerIn: parent
        onClosed: root.screen.Close()

        Picture {
            id: gate

            name: "niche-hall-turquoise"
            width: 760
            height: 640
        }
        Picture {  // the gift, that can hardly wait
            source: "qrc:/assets/pictures/scenes/chest_3.svg"
            width: 356
            height: 356
            transformOrigin: Item.Bottom
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 232 }
            Shake {}
        }
        Fan { who: "cat"; width: 250; height: 264; x: 4; y: 352 }
        Fan { who: "pomegranate"; after: 260; width: 236; height: 249; x: 516; y: 366 }
        GameText {
            text: Theme.words("welcome_back_text")
            color: Theme.textOnIvory
            font.pixelSize: 38
            wrapMode: Text.Wrap
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            anchors { verticalCenter: gate.bottom; verticalCenterOffset: 92 }
        }
        GameButton {
            title: true
            text: Theme.words("get_gift")
            kind: "reward"
            fontSize: 48
            width: 600
            height: 144
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            onClicked: root.screen.OnClaimButton()
        }
    }
}
