import QtQuick

// A moment to move in, now and then, while the player looks here: what lies under another tab, panel or popup rests.
// Whatever moves on a screen does so in the same moments; nothing is drawn in between. A pause inside an endless
// animation would draw sixty pictures a second.
Item {
    id: root

    property bool running: true
    property int every: 10000
    signal come

    // As the screen's place in its ScreenStack tells.
    function isOnTop(item: var): bool {
        while (item && item.onTop === undefined) item = item.parent
        return item?.onTop ?? false
    }

    Timer {
        running: root.running && root.visible && root.isOnTop(root.parent)
        interval: root.every
        repeat: true
        triggeredOnStart: true
        onTriggered: root.come()
    }
}
