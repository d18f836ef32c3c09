/*
 * Checks which price is charged, which shop bundle is offered when a currency runs short, and how
 * a server package is read as a reward.
 */
#include "services/texts/RewardRules.h"

#include <gtest/gtest.h>

TEST(RewardRules, ChargesTheLastPriceThatTheWalletCanPay) {
  Wallet wallet;
  wallet.SetCurrency(CurrencyType::Coin, 50);
  wallet.SetCurrency(CurrencyType::Gem, 10);
  const Cost cost{"1", {{CurrencyType::Coin, 100}, {CurrencyType::Gem, 5}, {CurrencyType::TokenReroll, 1}}};
  // The wallet has 50 coins, 10 gems and no reroll token, so only the 5 gems can be paid. With the
  // gems gone nothing can, and the choice falls back to the coins.
  EXPECT_EQ(RewardRules::CostToUse(cost, wallet).bundleCostType, CurrencyType::Gem);
  EXPECT_EQ(RewardRules::PrimaryCostToUse(cost).bundleCostType, CurrencyType::Gem);
  wallet.SetCurrency(CurrencyType::Gem, 0);
  EXPECT_EQ(RewardRules::CostToUse(cost, wallet).bundleCostType, CurrencyType::Coin);
  EXPECT_EQ(RewardRules::CostToUse({}, wallet).bundleCostType, CurrencyType::None);
}

TEST(RewardRules, OffersTheClosestBundleThatCoversTheAmount) {
  QList<BundleData> bundles(5);
  // For 150 coins the bundles of 200 are closest. Number 2 is the first of these, and number 4 is
  // left out as it has another type.
  const int amounts[] = {100, 500, 200, 200, 200};
  for (int i = 0; i < 5; ++i) {
    bundles[i].bundle_id = i;
    bundles[i].bundle_type = i == 4 ? ShopItemType::Gem : ShopItemType::Coin;
    bundles[i].rewards = {{CurrencyType::Coin, amounts[i]}};
  }
  // A bundle without rewards stands in front, so the search has to get past it.
  bundles.prepend({});
  EXPECT_EQ(RewardRules::BundleToPurchase(bundles, 150, ShopItemType::Coin)->bundle_id, 2);
  EXPECT_EQ(RewardRules::BundleToPurchase(bundles, 500, ShopItemType::Coin)->bundle_id, 1);
  EXPECT_FALSE(RewardRules::BundleToPurchase(bundles, 501, ShopItemType::Coin));
}

TEST(RewardRules, ReadsRewardsOfTheServer) {
  const auto reward = [](const char* package) {
    return RewardRules::ExtractBundleReward(JsonNode::ParseJsonString(package));
  };
  // The duration does not become the amount: a booster counts as one.
  const BundleReward booster = reward(R"({"boosters":[{"duration":5400}],"items":[]})");
  EXPECT_EQ(booster.bundleRewardType, CurrencyType::PurchaseableBooster);
  EXPECT_EQ(booster.amount, 1);
  const BundleReward tokens =
      reward(R"({"boosters":[],"items":[{"currency":{"name":"TokenTomato_2"},"amount":"3"}]})");
  EXPECT_EQ(tokens.bundleRewardType, CurrencyType::TokenTomato);
  EXPECT_EQ(tokens.amount, 3);
  EXPECT_THROW(reward(R"({"items":[]})"), JsonError);
  EXPECT_EQ(RewardRules::DetermineRewardType("coin"), CurrencyType::PurchaseableBooster);
}
