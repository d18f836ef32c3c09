#pragma once

#include "screens/home/buttons/OfferChainButton.h"

// A chain of packs under a dated campaign. It stands in when the one for new players doesn't apply.
class RollingOfferButton : public OfferChainButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  RollingOfferButton() : OfferChainButton(rollingChain) {}
};
