#include "screens/offers/Popup_WelcomeBack.h"

#include "backend/data/DependencyHandler.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "realtime/RewardClaims.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "services/audio/AudioManager.h"

// The second tap asks again; the server gives the gift once.
void Popup_WelcomeBack::OnClaimButton() {
  AudioManager::Instance().Play("BUTTON");
  Launch("the gift after an absence", Claim());
  // Should the answer get lost, a booster that came with it is known all the same.
  const auto* gift = Configuration()->CustomRewards.Find(CustomRewardType::WelcomeBackReward);
  if (gift && gift->bundleReward.bundleRewardType == CurrencyType::PurchaseableBooster)
    Launch("the boosters", DependencyHandler::NotifyBoosterClaimed());
}

QCoro::Task<> Popup_WelcomeBack::Claim() {
  const QPointer self(this);
  const auto account = Account();
  const auto answer = co_await ServiceLocator::Find<RewardClaims>()->ClaimWelcomebackReward();
  if (!answer) co_return LogRefusal("Claim of the gift after an absence", answer.Code);
  const QList<BasicReward> rewards = ClaimedRewards(answer.Message->RewardEntries, "Other");
  co_await DependencyHandler::NotifyBoosterClaimed(rewards);
  if (account->NakamaRewardRecords) account->NakamaRewardRecords->EligibleWelcomeBackReward = false;
  Coordinator().OpenPopup<Popup_Reward>(true)->Setup(rewards, {});
  if (self) self->TakeAway();  // the rewards take its place, and nothing else's
  Coordinator().UpdateProfileData();
}
