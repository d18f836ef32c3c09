import QtQuick

// A chat runs from the bottom up: the newest message comes first in its model.
ListView {
    id: root

    readonly property real hidden: 1 - visibleArea.heightRatio
    // 0 where the newest message is seen, 1 at the oldest.
    readonly property real position: hidden > 0 ? 1 - visibleArea.yPosition / hidden : 0
    readonly property bool isFarUp: position >= 0.2

    function scrollToNewest() {
        scroll.from = contentY
        scroll.to = originY + contentHeight - height
        scroll.restart()
    }

    clip: true
    spacing: 20
    verticalLayoutDirection: ListView.BottomToTop
    currentIndex: -1  // else an invisible highlight follows the first message about
    boundsBehavior: Flickable.DragOverBounds
    remove: Transition { NumberAnimation { property: "scale"; to: 0; duration: 200; easing.type: Easing.InCubic } }
    displaced: Transition { NumberAnimation { property: "y"; duration: 200; easing.type: Easing.OutCubic } }
    onCountChanged: settling.restart()

    MouseArea {  // whoever taps just as a message moves the rows would hit another one than he meant
        visible: settling.running
        z: 9
        y: root.contentY
        width: root.width
        height: root.height
        Timer { id: settling; interval: 400 }
    }

    NumberAnimation on contentY {
        id: scroll

        running: false
        duration: 500
        easing { type: Easing.InOutBack; overshoot: 0.6 }
        onFinished: root.positionViewAtBeginning()
    }
}
