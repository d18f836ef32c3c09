#pragma once

#include "frame/AloudPopup.h"

// A guest of the house shows something, and a button leads there.
class Popup_ProductPlacement : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() { Appear(); }
};
