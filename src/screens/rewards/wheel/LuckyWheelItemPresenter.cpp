/*
 * Gives a wheel slot its amount and picture, once, on construction.
 */
#include "screens/rewards/wheel/LuckyWheelItemPresenter.h"

#include "services/assets/AssetLoader.h"
#include "services/texts/Amounts.h"

// The more there is, the fuller its picture: a step for each hundred.
LuckyWheelItemPresenter::LuckyWheelItemPresenter(const BundleReward& reward) {
  const auto [type, amount] = reward;
  if (type != CurrencyType::Coin && type != CurrencyType::Gem) return;
  rewardAmountText = AmountText(amount);
  if (amount < 1 || amount > 10000) return;
  const auto smallest = type == CurrencyType::Coin ? ShopIconType::Coin_01 : ShopIconType::Gem_01;
  // 100 gives step 0, 101 step 1, and from 501 on it stays at 5, so a currency's six icons must be
  // consecutive in ShopIconType.
  const auto icon = ShopIconType(int(smallest) + std::min((amount - 1) / 100, 5));
  rewardTypeImage = ServiceLocator::Find<AssetLoader>()->GetShopIconSprite(icon);
}
