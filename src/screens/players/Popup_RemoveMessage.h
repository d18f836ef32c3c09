#pragma once

#include <functional>

#include "frame/ClickPopup.h"

// Asks before a chat message is deleted.
class Popup_RemoveMessage : public ClickPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  void Setup(Action remove);
  Q_INVOKABLE void DeleteButton();

 private:
  Action callback;
};
