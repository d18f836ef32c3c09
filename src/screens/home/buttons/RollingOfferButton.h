#pragma once

#include "screens/home/buttons/HomeButton.h"

// A chain of packs under a dated campaign.
class RollingOfferButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")
};
