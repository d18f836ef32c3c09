import QtQuick
import Ludo

// The ranking: the three best on their plinths, the rest beneath, and the player's own row always in sight.
Item {
    id: root

    required property Panel_Leaderboard screen
    readonly property bool clans: screen.generalTabManager.currentIndex === Panel_Leaderboard.ClansTab

    Backdrop { name: "night" }

    IconButton {
        id: back

        icon: "back"
        pointsBack: true
        anchors { left: parent.left; leftMargin: 24; top: parent.top; topMargin: 24 }
        onClicked: root.screen.Close()
    }
    InnerTabs {  // whose ranking
        width: 680
        height: 108
        fontSize: 38
        current: root.screen.generalTabManager.currentIndex
        titles: [Theme.words("players"), Theme.words("clans")]
        icons: [Theme.picture("friends"), Theme.picture("clan")]
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: back.verticalCenter }
        onPicked: index => root.screen.SwitchGeneralTab(index)
    }
    InnerTabs {  // which season
        id: boards

        width: titles.length * 236 - spacing
        fontSize: 30
        current: root.clans ? root.screen.groupTabManager.currentIndex : root.screen.playerTabManager.currentIndex
        titles: root.clans
            ? [Theme.words("monthly"), Theme.words("all_time")]
            : [Theme.words("all_time"), Theme.words("monthly"), Theme.words("weekly")]
        anchors { horizontalCenter: parent.horizontalCenter; top: back.bottom; topMargin: 16 }
        onPicked: index => root.screen.SwitchBoardTab(index)
    }
    Row {  // how long it runs, and then the way to the next one
        visible: root.screen.timerShown
        spacing: 12
        height: 88
        anchors { horizontalCenter: parent.horizontalCenter; top: boards.bottom; topMargin: 12 }
        TimeLeft { text: root.screen.timerText; height: 68; anchors.verticalCenter: parent.verticalCenter }
        GameButton {
            visible: root.screen.currentButton
            text: Theme.words("current")
            kind: "secondary"
            fontSize: 28
            width: 176
            height: 88
            onClicked: root.screen.ShowCurrentLeaderboard()
        }
    }
    Podium {
        id: podium

        places: root.screen.topThree
        anchors { horizontalCenter: parent.horizontalCenter; top: boards.bottom; topMargin: 152 }
    }
    Rectangle {  // the list begins under the stage's edge
        color: "#0d1557"
        anchors { left: parent.left; right: parent.right; top: podium.bottom; topMargin: -16; bottom: parent.bottom }
        KhatamStrip { width: parent.width }
    }
    ListView {
        id: list

        clip: true
        spacing: 12
        topMargin: 16
        bottomMargin: 24
        model: root.screen.currentList
        anchors {
            left: parent.left
            right: parent.right
            leftMargin: 24
            rightMargin: 24
            top: podium.bottom
            topMargin: 8
            bottom: mine.top
        }
        delegate: LeaderboardRow {}
        // A board's rows go at once: the list has to let go of them before. It hears of it first, since it is complete.
        Component.onCompleted: root.screen.currentList.rowsRemoved.connect(() => list.forceLayout())
    }
    Waiting { visible: root.screen.loading; anchors.centerIn: list }
    Rectangle {
        id: mine

        height: 172
        color: "#16237a"
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        Rectangle { width: parent.width; height: Theme.contour; color: Theme.ink }
        Repeater {
            model: root.screen.currentSelfRecord
            LeaderboardRow { anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 20 } }
        }
    }
}
