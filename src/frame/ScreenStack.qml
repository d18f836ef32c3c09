import QtQuick
import Ludo

// Draws the template of each open screen, the last one on top.
Repeater {
    Loader {
        id: loader

        required property QtObject row
        required property int index

        width: parent ? parent.width : 0
        height: parent ? parent.height : 0
        z: (row as Popup)?.sortingOrder ?? 0
        Component.onCompleted: {
            forceActiveFocus()  // nobody writes on in a line that lies beneath
            setSource(ClientCoordinator.TemplateOf(row), { screen: row })
        }
    }
}
