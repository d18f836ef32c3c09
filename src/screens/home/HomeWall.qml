import QtQuick
import Ludo

// The courtyard's wall, behind the home screen. The loading screen has it drawn ahead.
Image {
    property bool publisher: false

    source: Theme.picture(publisher ? "courtyard-home-purple" : "courtyard-home")
    width: 1080
    height: 2400
    sourceSize { width: width * Theme.sharpness; height: height * Theme.sharpness }
}
