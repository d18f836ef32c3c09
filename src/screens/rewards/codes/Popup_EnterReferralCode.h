#pragma once

#include <functional>

#include "frame/AloudPopup.h"

// Who invited the player? His friend's code.
class Popup_EnterReferralCode : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  void Setup(Action /*done*/) { Appear(); }
};
