import QtQuick
import Ludo

// A sticker. Those of a lively pack rock as long as they are shown.
Picture {
    id: root

    property bool isAnimated: false

    SequentialAnimation on rotation {
        running: root.isAnimated
        loops: Animation.Infinite
        NumberAnimation { to: 9; duration: 260; easing.type: Easing.InOutSine }
        NumberAnimation { to: -9; duration: 260; easing.type: Easing.InOutSine }
    }
}
