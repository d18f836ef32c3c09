#include "screens/offers/Popup_WelcomeBack.h"

#include "frame/ClientCoordinator.h"
#include "frame/purchases/Gifts.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "platform/Guarded.h"
#include "realtime/RewardClaims.h"
#include "services/audio/AudioManager.h"

// The server tells of it again whenever something else was claimed.
void Popup_WelcomeBack::OpenIfDue() {
  const auto& records = Account()->NakamaRewardRecords;
  const bool isDue = records && records->EligibleWelcomeBackReward && ClientState::isVarezoduNabar;
  if (isDue && !(latest && latest->IsOpen())) Coordinator().OpenPopup<Popup_WelcomeBack>(true)->Setup();
}

void Popup_WelcomeBack::Setup() {
  latest = this;
  Appear();
}

void Popup_WelcomeBack::OnClaimButton() {
  AudioManager::Instance().Play("BUTTON");
  Launch("the gift after an absence", Claim());
}

static void ForgetGift() {
  const auto account = Account();
  if (account->NakamaRewardRecords) account->NakamaRewardRecords->EligibleWelcomeBackReward = false;
}

QCoro::Task<> Popup_WelcomeBack::Claim() {
  const auto claims = ServiceLocator::Find<RewardClaims>();
  const auto claim = [claims] { return claims->ClaimWelcomebackReward(); };
  const auto read = [](const auto& answer) { return ClaimedRewards(answer.Message->RewardEntries, "Other"); };
  const Settled gift = co_await Gifts::Claim("the gift after an absence", claim, Gifts::HasGained(), read);
  if (!gift) Gifts::TellWhyNot(gift);
  if (!gift && gift.status != 409) co_return;
  ForgetGift();
  if (latest) latest->TakeAway();  // the rewards take its place, and nothing else's
}
