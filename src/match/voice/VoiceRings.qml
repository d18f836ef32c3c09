import QtQuick
import Ludo

// A voice, going out in rings from round what it lies behind.
Rectangle {
    id: root

    width: 152
    height: width
    radius: width / 2
    color: "transparent"
    border { width: 10; color: Theme.enamel.turquoise[1] }
    ParallelAnimation {
        running: root.visible
        loops: Animation.Infinite
        NumberAnimation {
            target: root
            property: "scale"
            from: 1
            to: 1.36
            duration: 800
            easing.type: Easing.OutQuad
        }
        NumberAnimation { target: root; property: "opacity"; from: 1; to: 0; duration: 800; easing.type: Easing.InQuad }
    }
}
