#include "screens/offers/RollingOfferPack.h"

#include "frame/purchases/Purchases.h"
#include "model/GameConfigurationManager.h"
#include "platform/GlobalLogger.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

void RollingOfferItem::SetupReward(const BundleReward& reward) {
  ShowReward({reward, 1, 0});
  const bool isBooster = reward.bundleRewardType == CurrencyType::PurchaseableBooster;
  const int minutes = reward.amount / 60;  // of a booster, which comes in seconds
  amount = isBooster ? BoosterLength(minutes / 60.0) : AmountText(reward.amount);
}

static bool FitsAPack(CurrencyType type) {
  return type == CurrencyType::Coin || type == CurrencyType::Gem ||
         type == CurrencyType::PurchaseableBooster ||
         (type >= CurrencyType::TokenLuckywheel && type <= CurrencyType::TokenBomb);
}

void RollingOfferPack::Setup(const RollingOfferPackData& itemData, const RollingOfferData& offerData) {
  purchasable = itemData.purchasable;
  crcSticker = itemData.purchasable && Configuration()->TournamentRuns();
  price = itemData.purchasable ? Purchases::TomanText(offerData.price)
                               : Texts()->GetCommenLocalizedString("free");
  for (const BundleReward& reward : itemData.rewards) {
    if (reward.bundleRewardType == CurrencyType::CRC) continue;  // the sticker tells of them
    if (!FitsAPack(reward.bundleRewardType)) {
      GlobalLogger::LogError("This currency type should not be in the Rolling Offer Packs");
      continue;
    }
    auto* line = new RollingOfferItem;
    line->SetupReward(reward);
    instantiatedRewards.Append(line);
  }
}
