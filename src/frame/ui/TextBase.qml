import QtQuick

// Draws `drawn`, so that whoever builds on it may have a `text` of another kind.
Text {
    property string drawn

    text: drawn
}
