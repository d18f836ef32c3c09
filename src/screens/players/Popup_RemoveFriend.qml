import QtQuick
import Ludo

// The end of a friendship.
QuestionPopup {
    id: root

    required property Popup_RemoveFriend screen

    popup: screen
    title: Theme.words("remove_friend")
    question: Theme.words("remove_friend_question")
    leaveText: Theme.words("yes_remove")
    stayText: Theme.words("no")
    picture: "qrc:/assets/pictures/cosmetics/sticker_1_03.svg"
    busy: root.screen.loading
    onLeave: root.screen.OnYesButton()
    onStay: root.screen.OnNoButton()
}
