#pragma once

#include "frame/AloudPopup.h"

class Panel_Party;

// Friends and clan to invite into the party.
class Popup_PartyInvitation : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(Panel_Party* /*lobby*/) { Appear(); }
};
