#pragma once

#include "frame/AloudPopup.h"

// Asks before the player leaves friends in the lobby.
class Popup_PartyExit : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(bool, leader){false};  // who takes the party with him

  void Setup(bool isLeader, int playerNumber);
  Q_INVOKABLE void LeavePartyButton();

 private:
  int playerNumber = 4;
};
