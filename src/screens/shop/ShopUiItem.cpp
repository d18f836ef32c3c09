#include "screens/shop/ShopUiItem.h"

#include "frame/purchases/Purchases.h"
#include "model/GameConfigurationManager.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

void ShopUiItem::Setup(const BundleData& bundle) {
  data = bundle;
  coins = bundle.bundle_type == ShopItemType::Coin;
  bundleImage = ServiceLocator::Find<AssetLoader>()->GetShopIconSprite(bundle.iconId);
  for (const BundleReward& reward : bundle.rewards) ShowReward(reward);
  buyPriceText = Purchases::PriceText(bundle.displayPrice, bundle.price);
  isSupporter = bundle.isSupporter;
}

void ShopUiItem::ShowReward(const BundleReward& reward) {
  const QString amount = AmountText(reward.amount);
  // The packs of each kind are numbered from 1.
  const auto show = [&](ShopIconType first, const char* pack) {
    const QString number = QString::number(int(data.iconId) - int(first) + 1);
    normalAmountText = amount;
    titleText = LudoExtension::ToFixFarsi(number + " " + Texts()->GetCommenLocalizedString(pack));
  };
  switch (reward.bundleRewardType) {
    case CurrencyType::Coin:
      return show(ShopIconType::Coin_01, "coin_pack");
    case CurrencyType::Gem:
      return show(ShopIconType::Gem_01, "gem_pack");
    case CurrencyType::CRC: {
      const auto& tournament = Configuration()->CashRewardData;
      if (tournament && tournament->State == OnlineEventState::Active) crcAmountText = amount;
      return;
    }
    default:
      return;
  }
}
