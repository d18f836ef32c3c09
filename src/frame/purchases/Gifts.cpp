#include "frame/purchases/Gifts.h"

#include "backend/data/DependencyHandler.h"
#include "backend/session/OwnProfile.h"
#include "frame/ClientCoordinator.h"
#include "services/texts/UtilityService.h"

void Gifts::Open(const Rewards& rewards) {
  Coordinator().Flows().OpenRewards(rewards);
}

void Gifts::Book(const Rewards& rewards) {
  for (const BasicReward& reward : rewards) {
    const auto [type, amount] = reward.bundleReward;
    if (type != CurrencyType::None && Account()->wallet->wallet().Contains(type))
      Profile()->Book(type, amount);
  }
}

QCoro::Task<> Gifts::Present(std::optional<Rewards> named, Belongings before, Show show) {
  if (!named) co_await DependencyHandler::GetActiveBooster();
  const Rewards rewards = named ? *named : before.Gained();
  if (!named && rewards.isEmpty())
    co_return Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("already_claimed"));
  co_await DependencyHandler::NotifyBoosterClaimed(rewards);
  show(rewards);
}

// No profile tells of boosters.
Truth Gifts::HasGained() {
  const Truth inProfile = InProfile([before = Belongings()] { return !before.Gained().isEmpty(); });
  return [inProfile]() -> QCoro::Task<std::optional<bool>> {
    const Truth look = inProfile;
    co_await DependencyHandler::GetActiveBooster();
    co_return co_await look();
  };
}

static const char* ReasonOf(const Settled& end) {
  if (end.ending == Ending::Unknown) return "internet_connection_error";
  switch (end.status) {
    case 409:
      return "already_claimed";
    case 429:
      return "not_time_yet";
    default:
      return "reward_collection_failed";
  }
}

void Gifts::TellWhyNot(const Settled& end) {
  const QString text = Texts()->GetGeneralLocalizedString(ReasonOf(end));
  Coordinator().ShowNotice(QString(text).replace("{0}", QString::number(end.status)));
}
