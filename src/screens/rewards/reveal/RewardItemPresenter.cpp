/*
 * Fills one reward's row in a chest: ShowReward sets the look, then colour and amount follow from
 * the currency.
 */
#include "screens/rewards/reveal/RewardItemPresenter.h"

#include "frame/look/CosmeticKinds.h"
#include "services/texts/Amounts.h"

void RewardItemPresenter::Show(const BasicReward& reward, const char* moneySign) {
  const auto [type, number] = reward.bundleReward;
  ShowReward(reward);
  const bool isMoney = type == CurrencyType::Coin || type == CurrencyType::Gem;
  effect = type == CurrencyType::Coin ? Coins : type == CurrencyType::Gem ? Gems : Things;
  if (KindOf(type) || itemName.value().isEmpty()) return;  // there is one of it, or it isn't shown at all
  // Only coins and gems carry the caller's sign; boosters are given in hours.
  amount = type == CurrencyType::PurchaseableBooster ? HoursText(number)
                                                     : AmountText(number, isMoney ? moneySign : "");
}
