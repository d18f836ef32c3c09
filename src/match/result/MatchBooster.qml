import QtQuick
import Ludo

// A booster: it waits below the rewards, flies to those that it raises, hits them from below and breaks.
Item {
    id: root

    required property BoosterEffect row
    required property real home     // its middle, while it waits
    required property Repeater targets
    readonly property int stage: row.stage
    property real middle: home
    property real broken: 0

    width: 172
    height: 172
    x: middle - width / 2
    y: 490
    scale: stage === BoosterEffect.Hidden ? 0 : 1
    onStageChanged: {
        if (stage === BoosterEffect.Boosted) strike.start()
        if (stage === BoosterEffect.Broken) shatter.start()
    }
    Behavior on scale { NumberAnimation { duration: 350; easing.type: Easing.OutBack } }
    Behavior on middle { NumberAnimation { duration: 320; easing.type: Easing.InOutQuad } }

    // The middle of the rewards that have begun to jump.
    function aim() {
        const struck = []
        for (let i = 0; i < targets.count; ++i)
            if (targets.itemAt(i).jump) struck.push(targets.itemAt(i).middle)
        if (struck.length > 0) middle = struck.reduce((sum, x) => sum + x, 0) / struck.length
    }

    SequentialAnimation {
        id: strike

        PauseAnimation { duration: 10 }
        ScriptAction { script: root.aim() }
        NumberAnimation { target: root; property: "y"; to: 376; duration: 330; easing.type: Easing.OutQuad }
        NumberAnimation { target: root; property: "y"; to: 282; duration: 160; easing.type: Easing.InQuad }
        NumberAnimation { target: root; property: "y"; to: 312; duration: 420; easing.type: Easing.OutBack }
        SequentialAnimation {  // it won't hold
            loops: 6
            NumberAnimation { target: whole; property: "rotation"; from: -5; to: 5; duration: 50 }
            NumberAnimation { target: whole; property: "rotation"; from: 5; to: -5; duration: 60 }
        }
    }
    NumberAnimation { id: shatter; target: root; property: "broken"; to: 1; duration: 480 }

    component Face: Item {
        width: 172
        height: 172
        Picture { source: root.row.iconbg; anchors.fill: parent }
        Picture {
            source: root.row.icon
            width: 120
            height: 120
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 22 }
        }
    }

    Face { id: whole; visible: root.broken === 0 }
    Repeater {  // four shards
        model: root.stage === BoosterEffect.Broken ? 4 : 0
        Item {
            required property int index
            readonly property int across: index % 2 ? 1 : -1
            readonly property int down: index > 1 ? 1 : -1

            clip: true
            width: 86
            height: 86
            x: (index % 2) * 86 + across * 130 * root.broken
            y: (index > 1 ? 86 : 0) + down * 60 * root.broken + 190 * root.broken * root.broken
            rotation: across * (60 + 40 * down) * root.broken
            opacity: Math.min(1, 2.4 - 2.4 * root.broken)
            Face { x: parent.across > 0 ? -86 : 0; y: parent.down > 0 ? -86 : 0 }
        }
    }
}
