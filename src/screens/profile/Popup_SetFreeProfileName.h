#pragma once

#include "frame/AloudPopup.h"

// The first thing a new player is asked: his name.
class Popup_SetFreeProfileName : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(bool /*hasCloseButton*/) { Appear(); }
};
