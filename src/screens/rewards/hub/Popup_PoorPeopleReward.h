#pragma once

#include "frame/AloudPopup.h"

// Everything that can be had for nothing: three niches that fill with time, and a list of what waits to be
// found.
class Popup_PoorPeopleReward : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() { Appear(); }
};
