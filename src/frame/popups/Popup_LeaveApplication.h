/*
 * Declares the question shown before quitting; Setup only starts the animation, and escape counts
 * as staying.
 */
#pragma once

#include "frame/AloudPopup.h"

// Asks before the game is quit.
class Popup_LeaveApplication : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() { PlayPopupAnimation(); }
  Q_INVOKABLE void LeaveButton();
  Q_INVOKABLE void ContinueButton();
  void OnEscapeButton() override { Close(); }
};
