import QtQuick
import Ludo

// Its parent can hardly wait: now and then it shakes.
Moments {
    id: root

    onCome: shake.start()
    SequentialAnimation {
        id: shake

        NumberAnimation { target: root.parent; property: "rotation"; to: -7; duration: 90 }
        NumberAnimation { target: root.parent; property: "rotation"; to: 7; duration: 140 }
        NumberAnimation { target: root.parent; property: "rotation"; to: -4; duration: 120 }
        NumberAnimation { target: root.parent; property: "rotation"; to: 0; duration: 120 }
    }
}
