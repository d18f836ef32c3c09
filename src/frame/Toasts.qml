import QtQuick
import Ludo

// The notices that go by themselves, the newest first.
Column {
    id: root

    spacing: Theme.gap
    width: 960
    add: Transition {
        NumberAnimation { property: "scale"; from: 0.8; to: 1; duration: Theme.popupTime; easing.type: Easing.OutBack }
    }
    move: Transition {
        NumberAnimation { property: "y"; duration: Theme.popupTime; easing.type: Easing.OutCubic }
        NumberAnimation { property: "scale"; to: 1; duration: Theme.popupTime }  // one that was still growing
    }

    Repeater {
        model: ClientCoordinator.toasts

        PanelBackground {
            id: toast

            required property ToastMsg row

            lit: false
            width: root.width
            height: 144

            Avatar {
                id: face

                visible: toast.row.avatar != ""
                picture: toast.row.avatar
                frame: toast.row.frame
                width: 96
                anchors { left: parent.left; leftMargin: 32; verticalCenter: parent.verticalCenter }
            }
            GameText {
                text: toast.row.text
                wrapMode: Text.Wrap
                maximumLineCount: 2
                anchors {
                    left: face.visible ? face.right : parent.left; leftMargin: face.visible ? 32 : 48
                    right: accept.visible ? accept.left : parent.right; rightMargin: 32
                    verticalCenter: parent.verticalCenter
                }
            }
            GameButton {
                id: accept

                visible: toast.row.canAccept
                enabled: !toast.row.justCame
                icon: "check"
                anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
                onClicked: toast.row.AcceptButton()
            }
        }
    }
}
