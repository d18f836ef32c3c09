#pragma once

#include <functional>

#include "frame/AloudPopup.h"

// How the player looks to others: avatar, banner and frame, put on with one touch.
class Popup_EditProfile : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  void Setup(Action /*done*/, bool /*isFree*/) { Appear(); }
};
