#pragma once

#include "screens/home/buttons/HomeButton.h"

// The chain of packs for a new player.
class WelcomeOfferButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")
};
