/*
 * Sets up the linking of an e-mail address, with its texts for refusals and a reward shown in
 * coins.
 */
#include "screens/account/Popup_SuggestEmail.h"

#include "model/GameConfigurationManager.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

// When another code is refused with a 503, Show adds the status's name to the text for 0; a 429
// gets its own text without it.
Popup_SuggestEmail::Popup_SuggestEmail()
    : EmailLinkPopup({"link_email",
                      60,
                      {{409, "email_already_registered"}, {0, "incorrect_email"}},
                      {{429, "too_many_requests"}, {0, "send_verify_code_failed"}},
                      {{0, "id_incorrect"}}},
                     "The entered name is not acceptable. Try again") {}

void Popup_SuggestEmail::Setup() {
  EmailLinkPopup::Setup();
  const auto& reward = Configuration()->EmailReward;
  // The address can be linked without a reward too; icon and amount just stay untouched.
  if (!reward) return;
  rewardIcon = ServiceLocator::Find<AssetLoader>()->GetShopIconSprite(ShopIconType::Coin_03);
  rewardAmountText = AmountText(reward->amount, CurrencyType::Coin);
}
