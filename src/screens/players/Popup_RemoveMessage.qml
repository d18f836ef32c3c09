import QtQuick
import Ludo

// Taking back what one said.
QuestionPopup {
    id: root

    required property Popup_RemoveMessage screen

    popup: screen
    title: Theme.words("remove_message")
    question: Theme.words("remove_message_question")
    leaveText: Theme.words("delete")
    picture: Theme.picture("bin")
    paint: "lapis"
    onLeave: root.screen.DeleteButton()
    onStay: root.screen.Close()
}
