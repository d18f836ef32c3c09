#pragma once

#include "model/Boosters.h"
#include "model/Rewards.h"
#include "model/Wallet.h"

// Choices among prices and bundles, and what the server's texts name.
namespace RewardRules {

// The last of the alternatives that the wallet can pay, else the first.
BundleCost CostToUse(const Cost& cost, const Wallet& wallet);
// The last of the alternatives in coins or gems, else the first: how a price is shown.
BundleCost PrimaryCostToUse(const Cost& cost);

// The bundle that covers a missing amount most closely.
std::optional<BundleData> BundleToPurchase(const QList<BundleData>& bundles, qint64 amount,
                                           ShopItemType type);

CurrencyType DetermineRewardType(const QString& currencyName);
BoosterType DetermineBoosterType(const QString& boosterType);
BundleReward ExtractBundleReward(const JsonNode& package);  // fails when it holds none

}  // namespace RewardRules
