#pragma once

#include "screens/home/buttons/OfferChainButton.h"

class RollingOfferButton;

// The chain of packs for a new player.
class WelcomeOfferButton : public OfferChainButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  RollingOfferButton* rollingOfferButton = nullptr;  // takes its place

  WelcomeOfferButton() : OfferChainButton(welcomeChain) {}

  void Setup() override;

 protected:
  bool IsForPlayer() const override;
  void Configure(bool active) override;
};
