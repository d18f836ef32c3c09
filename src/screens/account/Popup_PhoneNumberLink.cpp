#include "screens/account/Popup_PhoneNumberLink.h"

#include "backend/data/DependencyHandler.h"
#include "frame/ClientCoordinator.h"
#include "model/GameConfigurationManager.h"
#include "realtime/RewardClaims.h"
#include "screens/account/AccountChange.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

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
    default:
      break;
  }
}

std::shared_ptr<PlainPostRequest> Popup_PhoneNumberLink::CodeRequest(bool) const {
  return std::make_shared<LinkPhoneNumberRequest>(address, otpMode);
}

// Goes on without the popup, which has closed by then. What it brought is shown once the profile holds it.
static QCoro::Task<> ClaimLinkReward() {
  const auto claims = ServiceLocator::Find<RewardClaims>();
  const auto answer = co_await claims->ClaimPhoneNumberLinkReward();
  if (!answer) co_return GlobalLogger::Log(QStringLiteral("the linked phone's reward: %1").arg(answer.Code));
  const QList<BasicReward> rewards = ClaimedRewards(answer.Message->RewardEntries, "AccountLinked");
  co_await Coordinator().UpdateProfileData();
  const auto isBooster = [](const BasicReward& reward) {
    return reward.bundleReward.bundleRewardType == CurrencyType::PurchaseableBooster;
  };
  if (std::ranges::any_of(rewards, isBooster)) co_await DependencyHandler::NotifyBoosterClaimed();
  Coordinator().Flows().OpenRewards(rewards);
}

QCoro::Task<std::optional<int>> Popup_PhoneNumberLink::Check() {
  const QPointer self(this);
  const auto answer = co_await Ask(std::make_shared<VerifyPhoneNumberRequest>(address, code));
  if (!answer) co_return answer.status;
  if (self && self->IsOpen()) AccountChange::OpenNewHome();
  Launch("the linked phone's reward", ClaimLinkReward());
  co_return std::nullopt;
}
