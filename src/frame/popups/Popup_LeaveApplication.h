#pragma once

#include "frame/Popup.h"

// Asks before the game is quit.
class Popup_LeaveApplication : public Popup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() { PlayPopupAnimation(); }
  Q_INVOKABLE void LeaveButton();
  Q_INVOKABLE void ContinueButton();
  void Close() override;
  void OnEscapeButton() override { Close(); }
};
