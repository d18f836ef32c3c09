import QtQuick
import Ludo

Item {
    id: root

    required property Panel_ZedeLeaderboard screen

    Backdrop { name: "night" }

    IconButton {
        id: back

        icon: "back"
        pointsBack: true
        anchors { left: parent.left; leftMargin: 24; top: parent.top; topMargin: 24 }
        onClicked: root.screen.Close()
    }
    GameText {
        title: true
        text: Theme.words("supporters")
        font.pixelSize: 60
        lip: Theme.ink
        anchors {
            horizontalCenter: parent.horizontalCenter
            verticalCenter: back.verticalCenter
            verticalCenterOffset: -4
        }
    }
    HelpButton {
        size: 96
        anchors { right: parent.right; rightMargin: 24; verticalCenter: back.verticalCenter }
        onClicked: root.screen.OnZedeTutorialButton()
    }

    Item {  // the best one, under the lamp
        id: best

        height: card.height + 128
        anchors { left: parent.left; right: parent.right; top: back.bottom; topMargin: 16 }

        TitlePlate {
            text: Theme.words("best_supporter")
            width: 560
            z: 1
            anchors.horizontalCenter: parent.horizontalCenter
        }
        GoldRing { anchors.fill: card }
        SupporterCard {
            id: card

            card: root.screen.bestZedeItemPresenter
            width: 1008
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 96 }
        }
        HelpButton {
            z: 1
            anchors { right: parent.right; rightMargin: 28; top: parent.top; topMargin: 52 }
            onClicked: root.screen.OnBestZedeTutorialButton()
        }
    }
    KhatamStrip { id: strip; anchors { left: parent.left; right: parent.right; top: best.bottom } }
    Flickable {
        id: board

        clip: true
        contentHeight: list.height + 48
        anchors { left: parent.left; right: parent.right; top: strip.bottom; bottom: foot.top }

        Column {
            id: list

            spacing: 20
            y: 20
            anchors.horizontalCenter: parent.horizontalCenter
            Repeater {
                id: entries

                model: root.screen.cards
                SupporterCard {
                    required property ZedeItemPresenter row

                    card: row
                    NumberAnimation on scale { from: 0; to: 1; duration: 150; easing.type: Easing.InOutBack }
                }
            }
            GameButton {
                visible: root.screen.loadMoreButton
                text: Theme.words("more")
                kind: "secondary"
                fontSize: 36
                width: 520
                height: 108
                anchors.horizontalCenter: parent.horizontalCenter
                onClicked: root.screen.OnLoadMoreButton()
            }
        }
    }
    Connections {
        target: root.screen
        function onScrollToItem(index: int) {
            scroll.to = Math.max(0, Math.min(entries.itemAt(index).y, board.contentHeight - board.height))
            scroll.restart()
        }
    }
    NumberAnimation { id: scroll; target: board; property: "contentY"; duration: 1500; easing.type: Easing.OutCubic }
    Rectangle {  // always in the thumb's reach
        id: foot

        height: 176
        color: "#16237a"
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        KhatamStrip { width: parent.width; anchors.bottom: parent.top }
    }
    GameButton {
        visible: root.screen.selectSelfItemButton || root.screen.wantToBeSupporterButton
        text: Theme.words(root.screen.selectSelfItemButton ? "my_card" : "become_supporter")
        title: true
        fontSize: 44
        width: root.screen.selectSelfItemButton ? 400 : 680
        height: 124
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 26 }
        onClicked: {
            if (root.screen.selectSelfItemButton) root.screen.OnSelectSelfItemButton()
            else root.screen.OnWantToBeSupporterButton()
        }
        Swell { running: root.screen.wantToBeSupporterButton }
    }
    LoadingCover { visible: root.screen.loading }
}
