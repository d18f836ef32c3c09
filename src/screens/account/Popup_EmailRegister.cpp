/*
 * Sets up the linking of an e-mail address, with its texts for refusals and a preview of the
 * reward.
 */
#include "screens/account/Popup_EmailRegister.h"

#include "model/GameConfigurationManager.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/Amounts.h"

Popup_EmailRegister::Popup_EmailRegister()
    : EmailLinkPopup({"link_email",
                      60,
                      {{409, "email_already_registered"}, {0, "incorrect_email"}},
                      {{429, "too_many_requests"}},
                      {{0, "id_incorrect"}}},
                     "name_not_acceptable") {}

// Without a configured reward the preview isn't touched. A reward in another currency than gems or
// coins still gets its amount, but no icon from here.
void Popup_EmailRegister::Setup() {
  EmailLinkPopup::Setup();
  const auto& reward = Configuration()->EmailReward;
  if (!reward) return;
  const auto assets = ServiceLocator::Find<AssetLoader>();
  if (reward->bundleRewardType == CurrencyType::Gem) rewardIcon = assets->GetGem();
  if (reward->bundleRewardType == CurrencyType::Coin) rewardIcon = assets->GetCoin();
  rewardAmountText = AmountText(reward->amount, "x");
}
