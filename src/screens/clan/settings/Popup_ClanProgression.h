#pragma once

#include "frame/AloudPopup.h"

// The clan's way up: emblem after emblem, and beside each what that level brings to everybody.
class Popup_ClanProgression : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(int /*scrollTo*/) { Appear(); }
};
