#pragma once

#include <functional>

#include "frame/AloudPopup.h"

// Before a message goes from the clan's chat.
class Popup_RemoveMessage : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  void Setup(Action /*remove*/) { Appear(); }
};
