import QtQuick
import Ludo

QuestionPopup {
    id: root

    required property Popup_LeaveMatch screen

    popup: screen
    title: Theme.words("leave_match")
    question: Theme.words(screen.online ? "leave_online_match_question" : "leave_match_question")
    leaveText: Theme.words("leave")
    stayText: Theme.words("keep_playing")
    onLeave: screen.LeaveButton()
    onStay: screen.ContinueButton()
}
