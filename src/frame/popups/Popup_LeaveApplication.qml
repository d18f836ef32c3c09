import QtQuick
import Ludo

QuestionPopup {
    id: root

    required property Popup_LeaveApplication screen

    popup: screen
    title: Theme.words("leave_game")
    question: Theme.words("leave_game_question")
    leaveText: Theme.words("leave")
    stayText: Theme.words("stay")
    onLeave: screen.LeaveButton()
    onStay: screen.ContinueButton()
}
