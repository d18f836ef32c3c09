import QtQuick
import Ludo

// Holding the upper edge of the screen for two seconds opens the tool. The game gets those presses all the same.
Item {
    id: root

    component Field: Rectangle {
        property alias text: input.text

        width: 424
        height: 88
        color: Theme.ivory

        TextInput {
            id: input

            anchors { fill: parent; margins: 16 }
            font { family: Theme.latin.name; pixelSize: 35 }
            verticalAlignment: TextInput.AlignVCenter
            clip: true
        }
    }
    component Choice: GameButton { width: 424; height: 88; kind: "secondary"; fontSize: 35 }

    LeazyButton { id: hold; onAction: DevTool.showDevTool = true }
    Item {
        width: parent.width
        height: 64

        PointHandler { onActiveChanged: if (active) hold.OnClickDown(); else hold.OnclickUp() }
    }
    Rectangle {
        visible: hold.fill > 0.25
        width: root.width * hold.fill
        height: 8
        color: Theme.enamel.turquoise[1]
    }
    Text {
        visible: DevTool.showInfoLabel
        text: DevTool.infoText
        color: "red"
        font { family: Theme.latin.name; pixelSize: DevTool.infoTextSize }
        wrapMode: Text.WrapAnywhere
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.margin }
    }
    Rectangle {
        visible: DevTool.showDevTool
        anchors.fill: rows
        anchors.margins: -Theme.margin
        color: Theme.dim

        MouseArea { anchors.fill: parent }
    }
    Grid {
        id: rows

        visible: DevTool.showDevTool
        columns: 2
        spacing: Theme.gap
        anchors { top: parent.top; topMargin: 96; horizontalCenter: parent.horizontalCenter }

        Field { id: index; text: "-1" }
        Choice { text: "VoiceIndex"; onClicked: DevTool.VoiceIndexButton(index.text) }
        Field { id: host }
        Choice { text: "ip"; onClicked: DevTool.IpButton(host.text) }
        Field { id: size; text: "20" }
        Choice { text: "ShowInfo"; onClicked: DevTool.ShowInfoButton(size.text) }
        Choice {
            text: DevTool.grantsPurchases ? "Purchases: granted" : "Purchases: refused"
            onClicked: DevTool.PurchasesButton()
        }
        Choice { text: DevTool.isAbroad ? "Region: abroad" : "Region: home"; onClicked: DevTool.RegionButton() }
        Choice { text: "Close"; kind: "danger"; onClicked: DevTool.showDevTool = false }
        Choice { text: "HideInfo"; enabled: DevTool.showInfoLabel; onClicked: DevTool.showInfoLabel = false }
    }
}
