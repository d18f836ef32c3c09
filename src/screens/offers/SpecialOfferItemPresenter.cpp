#include "screens/offers/SpecialOfferItemPresenter.h"

#include "frame/look/CosmeticKinds.h"
#include "services/texts/Amounts.h"

void SpecialOfferItemPresenter::Setup(const PackageData& packageData) {
  const BasicReward reward = packageData.basicReward.value_or(BasicReward());
  const auto [type, number] = reward.bundleReward;
  ShowReward(reward);
  if (const CosmeticKindOf* kind = KindOf(type))
    alreadyPurchased = kind->IsOwned(reward.rewardIndex);
  else if (type == CurrencyType::PurchaseableBooster)
    itemName = BoosterLength(number);  // which names it too
  else
    amount = AmountText(number, type == CurrencyType::Coin || type == CurrencyType::Gem ? "x " : "");
}
