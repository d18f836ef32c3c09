#include "frame/adverts/AdvertRewards.h"

#include "backend/data/DependencyHandler.h"
#include "backend/requests/PeriodicRewards.h"
#include "frame/ClientCoordinator.h"
#include "frame/adverts/AdManager.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "platform/GameClock.h"
#include "platform/Guarded.h"
#include "realtime/RewardClaims.h"
#include "services/analytics/BIManager.h"

void AdvertRewards::WatchForGem(Done done) {
  Watch(AdType::Gem, &AdvertRewards::ClaimGem, [done](Outcome outcome) {
    if (outcome == Outcome::Refused) Events()->CallAdGemResult(false);
    done(outcome);
  });
}

void AdvertRewards::WatchForDailyCoins(Done done) {
  Watch(AdType::DailyReward, &AdvertRewards::ClaimDaily, std::move(done));
}

void AdvertRewards::Watch(AdType type, Claim claim, Done done) {
  if (isWatching) return;
  isWatching = true;
  const auto self = shared_from_this();
  const auto end = [self, done](Outcome outcome) {
    return [=] {
      self->isWatching = false;
      done(outcome);
    };
  };
  ServiceLocator::Find<AdManager>()->ShowAd(
      type, [=] { Launch("an advert's reward", self->FinishClaim(claim, done)); }, end(Outcome::NoAdvert),
      end(Outcome::ClosedEarly));
}

QCoro::Task<> AdvertRewards::FinishClaim(Claim claim, Done done) {
  const auto self = shared_from_this();
  int status = 0;
  {
    const auto end = qScopeGuard([this] { isWatching = false; });
    status = co_await (this->*claim)();
  }
  done(status == 200 ? Outcome::Rewarded : Outcome::Refused);
}

QCoro::Task<int> AdvertRewards::ClaimGem() {
  const auto account = Account();
  const auto answer = co_await ServiceLocator::Find<RewardClaims>()->ClaimAdReward();
  if (!answer) {
    LogRefusal("Claim of the gem for an advert", answer.Code);
    co_return answer.Code;
  }
  if (!account->NakamaRewardRecords) account->NakamaRewardRecords.emplace();
  account->NakamaRewardRecords->NextGemTime = answer.Message->NextGemTime;
  Coordinator().Flows().OpenRewards(ClaimedRewards(answer.Message->RewardEntries, "AD"));
  Coordinator().UpdateProfileData();
  Events()->CallAdGemResult(true);
  co_return 200;
}

QCoro::Task<int> AdvertRewards::ClaimDaily() {
  const auto configuration = Configuration();
  if (!configuration->PeriodicRewards.Contains(PeriodicRewardType::Daily)) co_return 0;
  const QString id = configuration->PeriodicRewards.Get(PeriodicRewardType::Daily).id;
  const auto answer = co_await Ask(std::make_shared<ObtainPeriodicRewardRequest>(id));
  if (!answer) co_return answer.status;
  configuration->PeriodicRewards[PeriodicRewardType::Daily].lastRecivedTime = Clock().UtcNow();
  DependencyHandler::GetPeriodicRewardsRecord();
  if (!answer->rewards.isEmpty()) {
    const BundleReward& reward = answer->rewards.first().bundleReward;
    Analytics()->GameAnalyticsResource(true, reward.bundleRewardType, reward.amount, "AD", true);
  }
  Coordinator().Flows().OpenRewards(answer->rewards);
  Coordinator().UpdateProfileData();
  co_return 200;
}
