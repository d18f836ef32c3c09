import QtQuick
import Ludo

// The one full-screen picture behind a screen. On taller phones it grows, and its sides are cut.
Picture {
    anchors.fill: parent
    fillMode: Image.PreserveAspectCrop
    sourceSize { width: 0; height: Theme.stageHeight * Theme.sharpness }
}
