#pragma once

#include "frame/AloudPopup.h"

enum class BoosterType;

// A booster that runs, and what it does.
class Popup_ActiveBooster : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(BoosterType /*type*/) { Appear(); }
};
