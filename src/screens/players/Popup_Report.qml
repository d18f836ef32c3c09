import QtQuick
import Ludo

// Somebody misbehaved.
QuestionPopup {
    id: root

    required property Popup_Report screen

    popup: screen
    title: Theme.words("report")
    question: Theme.words("report_question")
    leaveText: Theme.words("send_report")
    picture: Theme.picture("flag")
    busy: root.screen.sent
    onLeave: root.screen.SendButtonClicked()
    onStay: root.screen.Close()
}
