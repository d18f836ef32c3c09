#pragma once

#include <functional>

#include "frame/AloudPopup.h"

// Asks whether a supporter really wants to write no card.
class Popup_RefuseSupporter : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  void Setup(Action refused);
  Q_INVOKABLE void YesButton();
  Q_INVOKABLE void NoButton();

 private:
  Action action;
};
