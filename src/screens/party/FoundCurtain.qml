import QtQuick
import Ludo

// A match is found: the curtain falls from both sides.
Item {
    id: root

    property bool shut: false
    property bool made: false
    readonly property bool falls: made && shut  // also when it is made for that

    visible: left.x > -left.width
    Component.onCompleted: made = true

    component Half: Rectangle {
        id: half

        property bool mirrored: false

        width: 540
        height: root.height
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: half.mirrored ? "#d0244a" : "#7f0f38" }
            GradientStop { position: 0.5; color: "#b01c42" }
            GradientStop { position: 1; color: half.mirrored ? "#7f0f38" : "#d0244a" }
        }
        Repeater {  // folds
            model: 6
            Rectangle {
                required property int index

                x: index * 90 + 30
                width: 26
                height: half.height
                color: "#30000020"
            }
        }
        Rectangle {
            width: 14
            height: half.height
            color: Theme.enamel.gold[1]
            x: half.mirrored ? 0 : half.width - width
        }
    }
    Half {
        id: left

        x: root.falls ? 0 : -width
        Behavior on x { NumberAnimation { duration: 420; easing.type: Easing.OutBounce } }
    }
    Half {
        id: right

        mirrored: true
        x: root.falls ? 540 : 1080
        Behavior on x { NumberAnimation { duration: 420; easing.type: Easing.OutBounce } }
    }
    TitlePlate {
        text: Theme.words("match_found")
        width: 960
        anchors.centerIn: parent
        scale: root.falls ? 1 : 0
        Behavior on scale {
            SequentialAnimation {
                PauseAnimation { duration: 380 }
                NumberAnimation { duration: Theme.popupTime; easing.type: Easing.OutBack }
            }
        }
    }
}
