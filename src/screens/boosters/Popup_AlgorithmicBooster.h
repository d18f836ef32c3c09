#pragma once

#include "frame/AloudPopup.h"

// What the tournament's booster is.
class Popup_AlgorithmicBooster : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() { Appear(); }
};
