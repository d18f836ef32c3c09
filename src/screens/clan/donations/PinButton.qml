import QtQuick
import Ludo

// The token in the chat's header: it slides the asked for re-rolls in, and the chat back.
Item {
    id: root

    required property PinedMessages pins

    width: 128
    height: 136

    Enamel { anchors.fill: parent; paint: root.pins.pinnedTab ? "lapis" : "turquoise"; radius: 36; sunk: touch.pressed }
    Picture {
        source: `qrc:/assets/pictures/sprites/${root.pins.pinnedTab ? "Back_Icon" : "TokenReroll"}.svg`
        mirror: root.pins.pinnedTab && Theme.rightToLeft
        width: 88
        height: 88
        anchors { centerIn: parent; verticalCenterOffset: -6 }
    }
    Badge {
        visible: !root.pins.pinnedTab && root.pins.canHelp
        text: root.pins.pinButtonCountText
        height: 48
        anchors { right: parent.right; top: parent.top; margins: -12 }
    }
    MouseArea { id: touch; anchors.fill: parent; onClicked: root.pins.PinButton() }
}
