import QtQuick
import Ludo

// A picture or a video from the network, over one of the game's own pictures until it is here.
Rectangle {
    id: root

    property url image
    property url video

    color: Theme.night
    border { width: Theme.contour; color: Theme.ink }

    Picture {
        visible: picture.status !== Image.Ready
        name: "bell"
        width: 160
        height: width
        anchors.centerIn: parent
    }
    Image {
        id: picture

        source: root.image
        sourceSize { width: width * Theme.sharpness; height: height * Theme.sharpness }
        fillMode: Image.PreserveAspectFit
        asynchronous: true
        anchors { fill: parent; margins: Theme.contour }
    }
    Loader {
        active: root.video != ""
        sourceComponent: VideoPlayer { source: root.video }
        anchors { fill: parent; margins: Theme.contour }
    }
}
