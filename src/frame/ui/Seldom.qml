import QtQuick

// Holds what is seldom seen, or lies under another tab: it is made when it is first shown, and stays.
Loader {
    id: root

    property bool shown: false
    default property Component content

    active: false
    visible: shown
    sourceComponent: content
    onShownChanged: if (shown) active = true
}
