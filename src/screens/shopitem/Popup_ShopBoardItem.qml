import QtQuick
import Ludo

// A board on the ground on which it is played.
ShopItemPopup {
    id: root

    required property Popup_ShopBoardItem screen

    item: screen
    stage: false
    contentHeight: 860

    Rectangle {
        width: 760
        height: 860
        radius: Theme.radius
        color: Theme.ink
        Picture {
            source: root.screen.boardGameBackgroundImage
            fillMode: Image.PreserveAspectCrop
            anchors { fill: parent; margins: 6 }
        }
        Rectangle {
            anchors.fill: parent
            radius: Theme.radius
            color: "transparent"
            border { width: 8; color: Theme.ink }
        }
        Picture { source: root.screen.boardImage; width: 688; height: 688; anchors.centerIn: parent }
    }
}
