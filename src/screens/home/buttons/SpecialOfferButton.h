#pragma once

#include "screens/home/buttons/HomeButton.h"

// One offer for a short time.
class SpecialOfferButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")
};
