import QtQuick
import Ludo

// A member has to go.
QuestionPopup {
    id: root

    required property Popup_KickGroupMember screen

    popup: screen
    title: Theme.words("kick_title")
    question: root.screen.text
    leaveText: Theme.words("kick")
    stayText: Theme.text("Commen", "cancel")
    picture: Theme.picture("door")
    onLeave: root.screen.OnKickMember()
    onStay: root.screen.Close()
}
