#include "screens/rewards/daily/DailyLoginRewardPresenter.h"

#include "model/Boosters.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

// The more, the larger the heap.
static ShopIconType GetSuitableShopIcon(CurrencyType money, int amount) {
  using enum ShopIconType;
  static const OrderedMap<int, ShopIconType> coins{
      {50, Coin_02}, {100, Coin_03}, {150, Coin_04}, {500, Coin_05}},
      gems{{5, Gem_01}, {10, Gem_03}, {50, Gem_04}, {200, Gem_05}};
  for (const auto& [most, icon] : money == CurrencyType::Coin ? coins : gems)
    if (amount <= most) return icon;
  return money == CurrencyType::Coin ? Coin_06 : Gem_06;
}

DailyRewardIcon::DailyRewardIcon(const BasicReward& reward) {
  const auto pictures = ServiceLocator::Find<AssetLoader>();
  const auto [type, amount] = reward.bundleReward;
  const QString number = AmountText(amount);
  if (type == CurrencyType::Coin || type == CurrencyType::Gem) {
    image = pictures->GetShopIconSprite(GetSuitableShopIcon(type, amount));
    text = number;
  } else if (type >= CurrencyType::TokenLuckywheel && type <= CurrencyType::TokenBomb) {
    image = pictures->GetRewardTypeSprite(type);
    text = number;
  } else if (type == CurrencyType::PurchaseableBooster || type == CurrencyType::CRC ||
             type == CurrencyType::XP) {
    image = pictures->GetBoosterSprite(BoosterType::Purchasable, reward.rewardIndex);
    text = HoursText(amount);
  }
}

DailyLoginRewardPresenter::DailyLoginRewardPresenter(const ClaimableChestReward& reward)
    : showChest(reward.showChest) {
  for (const BasicReward& one : reward.bundleRewards) rewardIcons.Append(new DailyRewardIcon(one));
}
