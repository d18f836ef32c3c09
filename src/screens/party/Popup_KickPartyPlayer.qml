import QtQuick
import Ludo

// Before a player is shown out of the lobby.
QuestionPopup {
    id: root

    required property Popup_KickPartyPlayer screen

    popup: screen
    title: Theme.words("remove_player")
    question: Theme.words("remove_player_question")
    leaveText: Theme.words("remove")
    stayText: Theme.text("Commen", "cancel")
    picture: Theme.picture("kick")
    onLeave: root.screen.YesButton()
    onStay: root.screen.NoButton()
}
