import QtQuick
import Ludo

// A moment to move in, now and then, while the player looks here: what lies under another tab, panel or popup rests.
// Nothing is drawn in between. A pause inside an endless animation would draw sixty pictures a second.
Item {
    id: root

    property bool running: true
    property int every: 7000
    signal come

    function isOnTop(item: Item): bool {
        while (item && !(item as ScreenStack.Place)) item = item.parent
        return (item as ScreenStack.Place)?.onTop ?? false
    }

    Timer {
        running: root.running && root.visible && root.isOnTop(root.parent)
        interval: root.every
        repeat: true
        triggeredOnStart: true
        onTriggered: root.come()
    }
}
