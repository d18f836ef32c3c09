import QtQuick
import Ludo

// Draws the template of each open screen, the last one on top.
Repeater {
    id: stack

    property bool covered: false  // by another stack

    component Place: Loader {
        property bool onTop
    }

    Place {
        id: place

        required property QtObject row
        required property int index
        readonly property bool last: index === stack.count - 1

        onTop: last && !stack.covered
        visible: last || row instanceof Popup  // a panel hides those beneath it
        width: parent ? parent.width : 0
        height: parent ? parent.height : 0
        z: (row as Popup)?.sortingOrder ?? 0
        Component.onCompleted: {
            forceActiveFocus()  // nobody writes on in a line that lies beneath
            setSource(ClientCoordinator.TemplateOf(row), { screen: row })
        }
    }
}
