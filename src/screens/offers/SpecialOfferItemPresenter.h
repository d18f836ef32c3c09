#pragma once

#include "frame/look/ItemLook.h"

// One reward of the special offer.
class SpecialOfferItemPresenter : public ItemLook {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the offer")

 public:
  VIEW(QString, amount);                // none for a cosmetic
  VIEW(bool, alreadyPurchased){false};  // the player has this cosmetic

  void Setup(const PackageData& packageData);
};
