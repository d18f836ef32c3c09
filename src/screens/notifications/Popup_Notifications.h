#pragma once

#include <functional>

#include "frame/AloudPopup.h"

// Invitations to play, requests for friendship, and what the clan has won.
class Popup_Notifications : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  void Setup(Action /*closed*/) { Appear(); }
};
