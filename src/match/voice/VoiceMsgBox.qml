import QtQuick
import Ludo

// Says why a button does nothing: somebody's voice chat is off, or a vote isn't unlocked yet.
Enamel {
    id: root

    property string text

    paint: "ivory"
    glossy: false
    visible: scale > 0
    width: 336
    height: 112
    GameText {
        anchors { fill: parent; margins: 6; leftMargin: 20; rightMargin: 20 }
        text: root.text
        color: Theme.textOnIvory
        font.pixelSize: 30
        wrapMode: Text.Wrap
        elide: Text.ElideNone
        horizontalAlignment: Text.AlignHCenter
    }
}
