import QtQuick
import Ludo

// The wooden tray in which one seat rolls. Touching it rolls the die.
Item {
    id: root

    required property DiceData area
    property string paint: "ruby"

    width: 320
    height: 320
    visible: area.diceGO.scale > 0

    Rectangle {  // it is waited for
        id: flasher

        visible: root.area.isFlashing
        anchors { fill: parent; margins: 9; topMargin: 11; bottomMargin: 7 }
        radius: width / 2
        color: Theme.enamel[root.paint][1]
        border { width: Theme.contour; color: Theme.ink }
        SequentialAnimation on scale {
            running: flasher.visible
            loops: Animation.Infinite
            NumberAnimation { from: 0.96; to: 1.04; duration: 480; easing.type: Easing.InOutSine }
            NumberAnimation { from: 1.04; to: 0.96; duration: 480; easing.type: Easing.InOutSine }
        }
    }
    Picture { name: "tray"; anchors.fill: parent }
    MouseArea {
        anchors.fill: parent
        enabled: root.area.rollDiceBtn.interactable
        onPressed: root.area.rollDiceBtn.Click()
    }
}
