import QtQuick
import Ludo

// What a supporter tells everybody: on ivory, the player's own on green, the best one's on blue.
Item {
    id: root

    required property ZedeItemPresenter card
    readonly property bool isBestZede: card.isBestZede
    readonly property string paint: card.isSelfItem ? "emerald" : isBestZede ? "lapis" : "ivory"
    readonly property bool onIvory: paint === "ivory"
    readonly property color soft: onIvory ? Theme.textOnIvorySoft : card.isSelfItem ? "#dcffd6" : "#d9e4ff"
    readonly property color edge: onIvory ? "transparent" : Theme.enamel[paint][3]
    readonly property color smallEdge: card.isSelfItem ? edge : "transparent"  // the green is too light for white words

    width: 1032
    height: Math.max(isBestZede ? 316 : 296, words.height + (isBestZede ? 160 : 134))

    component Link: Picture {
        id: link

        property string address
        signal clicked

        visible: address !== ""
        width: 76
        height: 76
        scale: touch.pressed ? 0.9 : 1
        Behavior on scale { NumberAnimation { duration: Theme.pressTime } }
        MouseArea { id: touch; anchors { fill: parent; margins: -6 } onClicked: link.clicked() }
    }

    Enamel {
        anchors.fill: parent
        paint: root.paint
        radius: Theme.radius + 4
        glossy: false

        Picture { visible: root.isBestZede; name: "inlay"; width: 450; height: 200; x: 4; y: 4 }
        Picture {
            visible: root.isBestZede
            name: "inlay"
            width: 450
            height: 200
            mirror: true
            x: parent.width - width - 4
            y: 4
        }
        Avatar {
            id: face

            picture: root.card.avatarImage
            frame: root.card.frameImage
            width: 168
            level: root.card.level
            levelStar: root.card.levelStar
            anchors { left: parent.left; leftMargin: 28; top: parent.top; topMargin: root.isBestZede ? 40 : 24 }
            MouseArea { anchors { fill: parent; margins: -8 } onClicked: root.card.AvatarButton() }
        }
        GameText {
            text: root.card.nameText
            color: root.onIvory ? Theme.textOnIvory : "#ffffff"
            lip: root.edge
            font.pixelSize: 28
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 20
            width: 208
            horizontalAlignment: Text.AlignHCenter
            anchors { horizontalCenter: face.horizontalCenter; top: face.bottom; topMargin: 30 }
        }
        Column {
            id: words

            spacing: 2
            anchors {
                left: face.right
                leftMargin: 32
                right: parent.right
                rightMargin: 28
                top: parent.top
                topMargin: root.isBestZede ? 36 : 16
            }
            GameText {
                width: parent.width
                text: root.card.titleMessageText
                color: root.onIvory ? Theme.textOnIvory : "#ffffff"
                lip: root.edge
                font.pixelSize: 40
            }
            GameText {
                width: parent.width
                text: root.card.rtlMessageText
                color: root.onIvory ? "#4f3d78" : "#ffffff"
                lip: root.smallEdge
                font.pixelSize: 31
                wrapMode: Text.Wrap
            }
        }
        Row {
            id: links

            spacing: 10
            anchors { right: parent.right; rightMargin: 24; bottom: parent.bottom; bottomMargin: 12 }
            Link { name: "camera"; address: root.card.instagram; onClicked: root.card.LinkButton(address) }
            Link { name: "plane"; address: root.card.telegram; onClicked: root.card.LinkButton(address) }
            Link { name: "globe"; address: root.card.url; onClicked: root.card.LinkButton(address) }
        }
        Column {
            anchors { left: words.left; right: links.left; rightMargin: 12; verticalCenter: links.verticalCenter }
            Row {
                spacing: 6
                Picture {
                    source: "qrc:/assets/pictures/sprites/SPP.svg"
                    width: 38
                    height: 38
                    anchors.verticalCenter: parent.verticalCenter
                }
                GameText {
                    text: root.card.reasonText
                    color: root.soft
                    lip: root.smallEdge
                    font.pixelSize: 25
                    height: 40
                    anchors.verticalCenter: parent.verticalCenter
                }
            }
            GameText {
                text: root.card.zedeDateText
                color: root.soft
                lip: root.smallEdge
                font.pixelSize: 25
                height: 38
            }
        }
    }
    Picture {
        visible: root.isBestZede
        name: "crown"
        width: 104
        height: 104
        rotation: Theme.rightToLeft ? 12 : -12
        anchors { left: parent.left; leftMargin: 20; top: parent.top; topMargin: -36 }
    }
}
