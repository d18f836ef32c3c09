#pragma once

#include <functional>

#include "frame/AloudPopup.h"

// A code that brings a gift.
class Popup_GiftCode : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  void Setup(Action /*done*/) { Appear(); }
};
