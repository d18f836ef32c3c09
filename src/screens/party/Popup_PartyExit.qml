import QtQuick
import Ludo

// Friends are waiting in the room.
QuestionPopup {
    id: root

    required property Popup_PartyExit screen

    popup: screen
    title: Theme.words("leave_room")
    question: Theme.words(root.screen.leader ? "leave_room_leader" : "leave_room_member")
    leaveText: Theme.words("leave")
    stayText: Theme.words("stay")
    picture: Theme.picture("pair")
    onLeave: root.screen.LeavePartyButton()
    onStay: root.screen.Close()
}
