#pragma once

#include "frame/AloudPopup.h"

class SpecialOfferButton;

// The offer of these days: everything in it stands in one lit gate, over one button.
class Popup_SpecialOffer : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(SpecialOfferButton* /*button*/) { Appear(); }
};
