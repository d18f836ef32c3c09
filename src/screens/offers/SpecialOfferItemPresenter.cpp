#include "screens/offers/SpecialOfferItemPresenter.h"

#include "frame/look/Amounts.h"
#include "frame/look/CosmeticKinds.h"
#include "services/texts/LudoExtension.h"

static QString AmountText(const BundleReward& reward) {
  QString digits = LudoExtension::ToFixFarsi(QString::number(reward.amount));
  switch (reward.bundleRewardType) {
    case CurrencyType::Coin:
    case CurrencyType::Gem:
      return "x " + digits;
    case CurrencyType::PurchaseableBooster:
      return BoosterLength(reward.amount);
    default:
      return digits;
  }
}

void SpecialOfferItemPresenter::Setup(const PackageData& packageData) {
  const BasicReward reward = packageData.basicReward.value_or(BasicReward());
  ShowReward(reward);
  if (const CosmeticKindOf* kind = KindOf(reward.bundleReward.bundleRewardType))
    alreadyPurchased = kind->IsOwned(reward.rewardIndex);
  else
    amount = AmountText(reward.bundleReward);
}
