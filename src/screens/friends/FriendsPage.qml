import QtQuick
import Ludo

// A new friend is found with the big button, at the thumb.
Item {
    id: root

    required property FriendsPage screen
    readonly property FriendSection friends: screen.friendSection
    readonly property MessagesSection messages: screen.messagesSection
    readonly property bool areFriendsShown: screen.tabManager.currentIndex === FriendsPage.FriendsTab

    Backdrop { name: "night" }

    FriendList {
        areFriends: true
        visible: root.areFriendsShown
        model: root.friends.friends
        anchors { fill: parent; topMargin: head.height; bottomMargin: 364 }
        header: Item {
            width: 1080
            height: 112
            GameText {
                text: root.friends.friendsText
                font.pixelSize: 32
                lip: Theme.ink
                anchors { left: parent.left; leftMargin: 36; verticalCenter: parent.verticalCenter }
            }
            Rectangle {
                width: id.implicitWidth + 56
                height: 64
                radius: 32
                color: Theme.night
                border { width: 3; color: "#3350c0" }
                anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
                GameText { id: id; text: root.friends.inviteFriendText; font.pixelSize: 28; anchors.centerIn: parent }
            }
        }
    }
    Seldom {
        id: chats

        readonly property int count: item?.count ?? 0

        shown: !root.areFriendsShown
        anchors { fill: parent; topMargin: head.height; bottomMargin: 184 }
        FriendList { model: root.messages.messages; header: Item { width: 1; height: 32 } }
    }
    EmptyNote { visible: root.areFriendsShown && root.friends.nothingText; text: Theme.words("no_friends") }
    EmptyNote { visible: !root.areFriendsShown && root.messages.nothingText; text: Theme.words("no_messages") }
    Waiting {
        visible: root.areFriendsShown
            ? root.friends.loading && !root.friends.friendsText
            : root.messages.loading && chats.count === 0
    }

    HeadBand {
        id: head

        height: 160
        InnerTabs {
            titles: [Theme.words("friends_tab"), Theme.words("messages_tab")]
            alerts: [false, root.friends.unread || root.messages.unread]
            current: root.screen.tabManager.currentIndex
            width: 1032
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 24 }
            onPicked: index => root.screen.tabManager.SwitchTabs(index)
        }
    }
    FootBand {
        visible: root.areFriendsShown
        anchors.bottomMargin: 184

        GameButton {
            width: 1032
            height: 140
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 20 }
            onClicked: root.friends.InviteFriendButton()
            Row {
                spacing: 20
                anchors { centerIn: parent; verticalCenterOffset: -6 }
                Picture { name: "befriend"; width: 84; height: 84; anchors.verticalCenter: parent.verticalCenter }
                GameText {
                    title: true
                    text: Theme.words("find_friend")
                    font.pixelSize: 44
                    color: "#fffdf4"
                    lip: Theme.enamel.turquoise[3]
                    anchors.verticalCenter: parent.verticalCenter
                }
            }
        }
    }
}
