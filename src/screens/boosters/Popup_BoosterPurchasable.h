#pragma once

#include "frame/AloudPopup.h"

// Boosters on offer: the longer, the finer the hourglass.
class Popup_BoosterPurchasable : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() { Appear(); }
};
