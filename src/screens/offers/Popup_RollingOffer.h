#pragma once

#include "frame/AloudPopup.h"

class HomeButton;

// Packs in a chain: the first is taken, the rest move up, the next lock opens.
class Popup_RollingOffer : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(int /*progress*/, HomeButton* /*button*/) { Appear(); }
};
