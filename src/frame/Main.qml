import QtQuick
import Ludo

// The window: a column in the game's design space of 1080 x 1920 or taller, scaled to fit.
Window {
    id: window

    property string firstPicture: "splash"

    width: 540
    height: 960
    visible: ground.status !== Image.Loading  // the first frame has its picture
    title: "Ludo"
    color: Theme.night

    Item {
        id: stage

        readonly property real fit: Math.min(window.width / 1080, window.height / 1920)
        readonly property real sharpness: fit * Screen.devicePixelRatio

        width: 1080
        height: Math.min(window.height / fit, 2520)
        anchors.centerIn: parent
        scale: fit
        LayoutMirroring.enabled: Theme.rightToLeft
        LayoutMirroring.childrenInherit: true
        onSharpnessChanged: resized.restart()
        onHeightChanged: resized.restart()
        Component.onCompleted: resized.triggered()

        // Also after a line to write in had the focus and went with its popup.
        Shortcut { sequences: ["Esc", "Back"]; onActivated: ClientCoordinator.BackKey() }

        Timer {  // while the window is being dragged, no picture is drawn anew
            id: resized

            interval: 200
            onTriggered: {
                Theme.sharpness = stage.sharpness
                Theme.stageHeight = stage.height
            }
        }

        Backdrop {
            id: ground

            visible: panels.count === 0
            source: `qrc:/assets/pictures/scenes/${window.firstPicture}.svg`
        }
        ScreenStack { id: panels; model: ClientCoordinator.panels; covered: popups.count > 0 }
        ScreenStack { id: popups; model: ClientCoordinator.popups }
        Toasts { anchors { top: parent.top; topMargin: 24; horizontalCenter: parent.horizontalCenter } z: 1000 }
        Loader { active: DevTool.isAvailable; anchors.fill: parent; z: 2000; sourceComponent: DevToolOverlay {} }
    }
}
