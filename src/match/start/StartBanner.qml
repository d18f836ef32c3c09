import QtQuick
import Ludo

// The players' banners that slide in before a match.
Item {
    id: root

    required property Popup_StartGame banner
    readonly property int count: banner.opponents.rowCount()

    component PlayerBanner: Item {
        id: player

        required property MatchBanner row
        property string paint: "lapis"

        width: 824
        height: 232
        transform: Translate { x: player.row.offsetX }

        Enamel {
            anchors.fill: parent
            paint: player.paint
            radius: Theme.radiusLarge
            glossy: false

            Picture {
                source: player.row.banner
                fillMode: Image.PreserveAspectCrop
                opacity: 0.9
                anchors { fill: parent; margins: 12 }
            }
        }
        Avatar {
            id: face

            picture: player.row.avatar
            frame: player.row.frame
            level: player.row.level
            width: 184
            anchors { left: parent.left; leftMargin: 28; verticalCenter: parent.verticalCenter; verticalCenterOffset: -8 }
        }
        GameText {
            text: player.row.nameText
            font.pixelSize: 48
            lip: Theme.ink
            anchors { left: face.right; leftMargin: 32; right: parent.right; rightMargin: 32; verticalCenter: parent.verticalCenter }
        }
    }

    visible: banner.shown

    Rectangle { anchors.fill: parent; color: Theme.dim; opacity: root.banner.backgroundAlpha }
    MouseArea { anchors.fill: parent }
    Column {
        spacing: 32
        anchors.centerIn: parent

        Repeater {
            model: root.banner.opponents
            PlayerBanner { paint: "ruby" }
        }
        GameText {
            title: true
            text: Theme.words("versus")
            font.pixelSize: 96
            color: Theme.textEarned
            lip: Theme.ink
            opacity: root.banner.backgroundAlpha
            anchors.horizontalCenter: parent.horizontalCenter
        }
        PlayerBanner { row: root.banner.self; paint: "turquoise" }
    }
}
