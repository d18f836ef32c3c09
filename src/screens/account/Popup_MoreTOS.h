#pragma once

#include "frame/AloudPopup.h"

// The terms in full.
class Popup_MoreTOS : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() { Appear(); }
};
