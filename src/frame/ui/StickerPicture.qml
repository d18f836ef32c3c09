import QtQuick
import Ludo

// A sticker. Those of a lively pack rock now and then.
Picture {
    id: root

    property bool isAnimated: false

    Moments { running: root.isAnimated; every: 5000; onCome: rocking.start() }
    SequentialAnimation {
        id: rocking

        loops: 3
        onFinished: root.rotation = 0
        NumberAnimation { target: root; property: "rotation"; to: 9; duration: 260; easing.type: Easing.InOutSine }
        NumberAnimation { target: root; property: "rotation"; to: -9; duration: 260; easing.type: Easing.InOutSine }
    }
}
