import QtQuick
import Ludo

// Banners side by side, one of them in sight. They turn by themselves and under the finger.
ListView {
    id: root

    required property BannerScroll turning

    orientation: ListView.Horizontal
    snapMode: ListView.SnapOneItem
    highlightRangeMode: ListView.StrictlyEnforceRange
    highlightMoveDuration: 500
    currentIndex: turning.page
    onCurrentIndexChanged: turning.OnPageChange(currentIndex)
}
