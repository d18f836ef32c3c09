import QtQuick
import Ludo

Item {
    id: root

    required property Panel_OfflineLudoGame screen

    Rectangle { anchors.fill: parent; color: Theme.night }
    Backdrop { visible: !root.screen.shown; name: "night" }  // behind the result
    Loader {  // the table goes before what it shows
        active: root.screen.shown && root.screen.presenter.seated
        anchors.fill: parent
        sourceComponent: MatchTable { match: root.screen }
    }
    StartBanner { banner: root.screen.banner; anchors.fill: parent }
}
