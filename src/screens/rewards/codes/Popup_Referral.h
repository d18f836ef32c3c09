#pragma once

#include "frame/AloudPopup.h"

// Invite a friend: what the next one brings, the code to send, and every reward on the way.
class Popup_Referral : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() { Appear(); }
};
