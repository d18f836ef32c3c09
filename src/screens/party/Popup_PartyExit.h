#pragma once

#include "frame/AloudPopup.h"

// Before friends are left in the lobby.
class Popup_PartyExit : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(bool /*isLeader*/, int /*playerNumber*/) { Appear(); }
};
