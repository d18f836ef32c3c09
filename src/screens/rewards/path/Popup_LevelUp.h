#pragma once

#include "frame/AloudPopup.h"

// The new level's badge takes the place of the old one, which steps aside.
class Popup_LevelUp : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() { Appear(); }
};
