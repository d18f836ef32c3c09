#pragma once

#include "frame/AloudPopup.h"

// Clans to look into, from anywhere in the game.
class Popup_SearchGroup : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() { Appear(); }
};
