#pragma once

#include "frame/Popup.h"

// The level path winds up the screen; whatever a level brings stands in niches beside it.
class Popup_Progression : public Popup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() { Appear(); }
};
