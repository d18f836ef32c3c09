/*
 * Links a phone number by its code and then claims the reward for it. The claim is noted as owed
 * before the link is tried, and the note goes when the reward is settled. ClaimOwedGift is static
 * and reads that note, so it needs no popup and can be repeated later if the first claim fails.
 */
#include "screens/account/Popup_PhoneNumberLink.h"

#include "frame/purchases/Gifts.h"
#include "model/GameConfigurationManager.h"
#include "model/Owed.h"
#include "platform/Settings.h"
#include "realtime/InClaims.h"
#include "realtime/RewardClaims.h"
#include "screens/account/AccountChange.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

// Naming 500 among the last texts matters: CheckCode would otherwise show it as a connection
// error, as it does with a 503. A 400 isn't named and falls to the entry for 0.
Popup_PhoneNumberLink::Popup_PhoneNumberLink()
    : OtpPopup(
          {"mobile_number_link",
           120,
           phoneRefusals,
           {{429, "too_many_requests"}, {409, "mobile_number_registered"}, {0, "send_verify_code_failed"}},
           {{401, "id_incorrect"}, {500, "phone_number_used_already"}, {0, "error"}}}) {
  sendWays = 2;
}

void Popup_PhoneNumberLink::Setup() {
  OtpPopup::Setup();
  if (const auto* reward = Configuration()->CustomRewards.Find(CustomRewardType::PhoneNumberLinkReward))
    ConfigureRewardPreview(reward->bundleReward);
}

void Popup_PhoneNumberLink::ConfigureRewardPreview(const BundleReward& reward) {
  const auto assets = ServiceLocator::Find<AssetLoader>();
  switch (reward.bundleRewardType) {
    case CurrencyType::PurchaseableBooster:
      rewardIcon = assets->GetBoosterSprite(BoosterType::Purchasable, 1);
      rewardAmountText = BoosterLength(reward.amount);
      break;
    case CurrencyType::Gem:
      rewardIcon = assets->GetShopIconSprite(ShopIconType::Gem_03);
      rewardAmountText = AmountText(reward.amount, CurrencyType::Gem);
      break;
    case CurrencyType::Coin:
      rewardIcon = assets->GetShopIconSprite(ShopIconType::Coin_03);
      rewardAmountText = AmountText(reward.amount, CurrencyType::Coin);
      break;
    // Other currencies leave icon and amount as they were.
    default:
      break;
  }
}

// The first code and another one are asked for by the same request, so the argument isn't needed.
std::shared_ptr<PlainPostRequest> Popup_PhoneNumberLink::CodeRequest(bool) const {
  return std::make_shared<LinkPhoneNumberRequest>(address, otpMode);
}

// Goes on without the popup, which has closed by then. From the next home screen it is asked for again.
QCoro::Task<> Popup_PhoneNumberLink::ClaimOwedGift() {
  const auto account = Account();
  // Both are needed: the note is written before linking, so after a refused code it exists without
  // a linked number, and nothing may be claimed then.
  if (!account->HasSubmitedPhoneNumber || !Owed::IsOwed(Settings::PhoneLinkedBy)) co_return;
  const auto claims = ServiceLocator::Find<RewardClaims>();
  const auto isClaimed = [] {
    const auto& claimed = Account()->NakamaPersistentData;
    return claimed && claimed->ClaimedPhoneNumLinkReward;
  };
  const auto claim = [claims] { return claims->ClaimPhoneNumberLinkReward(); };
  const auto read = [](const auto& answer) {
    return ClaimedRewards(answer.Message->RewardEntries, "AccountLinked");
  };
  const Settled gift = co_await Gifts::Claim("the linked phone's reward", claim, InClaims(isClaimed), read);
  // A 409 settles the matter as well, or the claim would be repeated from every home screen. Other
  // failures keep the note for a later try.
  const bool isSettled = gift || gift.status == 409;
  // The account may have changed during the wait, and the note must not be settled on behalf of
  // another one.
  if (isSettled && account == Account()) Owed::Settle(Settings::PhoneLinkedBy);
}

QCoro::Task<Settled> Popup_PhoneNumberLink::Link(QString number, QString code) {
  co_return co_await Spend("linking a phone", std::make_shared<VerifyPhoneNumberRequest>(number, code),
                           InProfile([] { return Account()->HasSubmitedPhoneNumber; }));
}

QCoro::Task<std::optional<int>> Popup_PhoneNumberLink::Check() {
  const QPointer self(this);
  // Written before the request, so that the reward is still known to be owed if the game ends
  // between linking and claiming.
  Owed::Remember(Settings::PhoneLinkedBy);
  const Settled linked = co_await Link(address, code);
  if (!linked) co_return linked.status;
  if (self && self->IsOpen()) AccountChange::OpenNewHome();
  // Launched and not awaited: the result of the check doesn't depend on the reward, and the claim
  // goes on even if the popup was left.
  Launch("the linked phone's reward", ClaimOwedGift());
  co_return std::nullopt;
}
