#pragma once

#include "model/Boosters.h"
#include "model/Rewards.h"
#include "model/SupportPlans.h"

// What is sold, and the offers of these days.
struct ShopCatalogue {
  QList<BundleData> Bundles;
  QList<PurchasableBooster> purchaseableBoosters;
  std::optional<::RollingOfferData> WelcomeOfferData, RollingOfferData;
  std::optional<SpecialOfferData> SpecialOfferTimeBased;
  std::optional<::SupportPlanPackage> SupportPlanPackage;
};
