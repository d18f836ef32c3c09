import QtQuick
import Ludo

QuestionPopup {
    id: root

    required property Popup_RefuseSupporter screen

    popup: screen
    title: Theme.words("refuse")
    question: Theme.words("refuse_text")
    leaveText: Theme.words("refuse_yes")
    stayText: Theme.words("refuse_no")
    picture: "qrc:/assets/pictures/sprites/SPP.svg"
    paint: "lapis"
    onLeave: root.screen.YesButton()
    onStay: root.screen.NoButton()
}
