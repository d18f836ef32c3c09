import QtQuick
import Ludo

// How much of a thing there is, before its picture: the zeros of Persian and Arabic are too small to lie on it.
Rectangle {
    id: root

    property string text
    property real most: 196  // words become as small as the name below them

    visible: text
    width: words.width + 36
    height: 52
    radius: 26
    color: Theme.nightRaised
    border { width: Theme.contour; color: Theme.ink }
    scale: Math.min(1, most / width)

    GameText { id: words; text: root.text; font.pixelSize: 38; anchors.centerIn: parent }
}
