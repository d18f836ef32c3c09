import QtQuick
import Ludo

// Does the player really leave his clan? Its leader takes the whole clan with him.
QuestionPopup {
    id: root

    required property Popup_LeaveGroup screen

    popup: screen
    title: Theme.words("leave_clan")
    question: Theme.words(root.screen.leader ? "leave_clan_leader" : "leave_clan_member")
    leaveText: Theme.words("yes_leave")
    stayText: Theme.words("no_stay")
    picture: root.screen.groupAvatar
    busy: root.screen.busy
    crossStays: false
    onCrossed: root.screen.Close()
    onLeave: root.screen.OnYesButton()
    onStay: root.screen.OnNoButton()
}
