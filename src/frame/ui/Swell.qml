import QtQuick
import Ludo

// Its parent makes itself noticed: now and then it swells.
Moments {
    id: root

    property real by: 0.1

    onCome: swell.start()
    SequentialAnimation {
        id: swell

        NumberAnimation {
            target: root.parent
            property: "scale"
            to: 1 + root.by
            duration: 180
            easing.type: Easing.OutQuad
        }
        NumberAnimation { target: root.parent; property: "scale"; to: 1; duration: 340; easing.type: Easing.OutBack }
    }
}
