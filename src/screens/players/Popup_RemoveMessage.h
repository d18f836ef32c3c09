#pragma once

#include <functional>

#include "frame/Popup.h"

// Taking back what one said.
class Popup_RemoveMessage : public Popup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  void Setup(Action remove);
  void Close() override;
  Q_INVOKABLE void DeleteButton();

 private:
  Action callback;
};
