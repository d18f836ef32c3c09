#include "frame/adverts/AdvertRewards.h"

#include "backend/data/DependencyHandler.h"
#include "backend/requests/PeriodicRewards.h"
#include "frame/ClientCoordinator.h"
#include "frame/adverts/AdManager.h"
#include "frame/purchases/Gifts.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "model/FreeRewards.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "platform/Told.h"
#include "realtime/InClaims.h"
#include "realtime/RewardClaims.h"
#include "services/analytics/BIManager.h"

static constexpr int tooEarly = 429;

QCoro::Task<AdvertRewards::Outcome> AdvertRewards::WatchForGem() {
  return Watch(AdType::Gem, &AdvertRewards::ClaimGem);
}

QCoro::Task<AdvertRewards::Outcome> AdvertRewards::WatchForDailyCoins() {
  return Watch(AdType::DailyReward, &AdvertRewards::ClaimDaily);
}

using Outcome = AdvertRewards::Outcome;

// A reset of the services closes it early.
static QCoro::Task<Outcome> Show(AdType type) {
  const auto show = [type](const auto& tell) {
    const auto with = [&tell](Outcome outcome) { return [tell, outcome] { tell(outcome); }; };
    ServiceLocator::Find<AdManager>()->ShowAd(type, with(Outcome::Rewarded), with(Outcome::NoAdvert),
                                              with(Outcome::ClosedEarly));
  };
  const std::optional<Outcome> shown = co_await Told<Outcome>(show);
  co_return shown.value_or(Outcome::ClosedEarly);
}

QCoro::Task<Outcome> AdvertRewards::Watch(AdType type, Claim claim) {
  const auto self = shared_from_this();
  isWatching = true;
  const auto end = qScopeGuard([this] { isWatching = false; });
  const Outcome outcome = co_await Show(type);
  if (outcome != Outcome::Rewarded) co_return outcome;
  const bool isRewarded = co_await (this->*claim)();
  co_return isRewarded ? Outcome::Rewarded : Outcome::Refused;
}

static bool IsGemTaken() {
  const QDateTime next = FreeRewards::NextGem();
  return next.isValid() && !FreeRewards::IsDue(next);
}

static void SetNextGem(AccountManager& account, qint64 time) {
  if (!account.NakamaRewardRecords) account.NakamaRewardRecords.emplace();
  account.NakamaRewardRecords->NextGemTime = time;
}

// Whether it was granted or came too early: where the server doesn't tell when the next one is due, the usual
// time passes.
QCoro::Task<bool> AdvertRewards::ClaimGem() {
  const auto account = Account();
  const auto configuration = Configuration();
  const auto claims = ServiceLocator::Find<RewardClaims>();
  const auto read = [account](const auto& answer) {
    SetNextGem(*account, answer.Message->NextGemTime);
    return ClaimedRewards(answer.Message->RewardEntries, "AD");
  };
  const auto isTaken = [before = Belongings()] { return IsGemTaken() || !before.Gained().isEmpty(); };
  const auto claim = [claims] { return claims->ClaimAdReward(); };
  const Settled gem = co_await Gifts::Claim("the gem for an advert", claim, InClaims(isTaken), read);
  if ((gem || gem.status == tooEarly) && !IsGemTaken())
    SetNextGem(*account, configuration->GetCurrentServerTimeUtc().toSecsSinceEpoch() +
                             3600LL * configuration->gemAdCooldown);
  if (!gem) Gifts::TellWhyNot(gem);
  Events()->CallAdGemResult(bool(gem));
  co_return bool(gem);
}

static QCoro::Task<std::optional<bool>> AreCoinsTaken() {
  const bool isKnown = co_await DependencyHandler::GetPeriodicRewardsRecord();
  if (!isKnown) co_return std::nullopt;
  co_return !FreeRewards::IsDue(FreeRewards::NextDailyCoins());
}

// Until the records have come anew, the clock tells of the next ones.
static Gifts::Rewards ReadCoins(const RequestAnswer<ObtainPeriodicRewardResponse>& answer) {
  const auto configuration = Configuration();
  configuration->PeriodicRewards[PeriodicRewardType::Daily].lastRecivedTime =
      configuration->GetCurrentServerTimeUtc();
  DependencyHandler::GetPeriodicRewardsRecord();
  const Gifts::Rewards& rewards = answer.record->rewards;
  if (!rewards.isEmpty()) {
    const auto [type, amount] = rewards.first().bundleReward;
    Analytics()->GameAnalyticsResource(true, type, amount, "AD", true);
  }
  return rewards;
}

QCoro::Task<bool> AdvertRewards::ClaimDaily() {
  const PeriodicRewardRecord* daily = Configuration()->PeriodicRewards.Find(PeriodicRewardType::Daily);
  const QString id = daily ? daily->id : QString();
  Settled coins = co_await Gifts::Claim("the day's coins", std::make_shared<ObtainPeriodicRewardRequest>(id),
                                        AreCoinsTaken, ReadCoins);
  if (coins) co_return true;
  if (coins.ending == Ending::Refused) {
    const std::optional<bool> isEarly = co_await AreCoinsTaken();
    if (isEarly.value_or(false)) coins.status = tooEarly;
  }
  Gifts::TellWhyNot(coins);
  co_return false;
}
