#include "screens/notifications/GroupMonthlyLeaderboardReaward.h"

#include "frame/purchases/Gifts.h"
#include "model/GameConfigurationManager.h"
#include "realtime/RewardClaims.h"
#include "realtime/notifications/StoredNotifications.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

QString GroupMonthlyLeaderboardReaward::TipOf(int rank) {
  const auto texts = Texts();
  if (rank < 1 || rank > 3) return texts->GetLocalizedString("Screens", "clan_month_reward");
  const char* places[] = {"first", "second", "third"};
  return texts->GetGroupLocalizedString("group_monthly_leaderboard_reward_tip")
      .replace("{0}", texts->GetGeneralLocalizedString(places[rank - 1]));
}

void GroupMonthlyLeaderboardReaward::SetItemData(int rank, const QString& id, std::function<void()> claimed) {
  notificationId = id;
  OnClaim = std::move(claimed);
  tipText = TipOf(rank);
  const ClaimableChestReward* won = Configuration()->GroupMonthlyLeaderboardReward.Find(rank);
  if (won && !won->bundleRewards.isEmpty()) SetReward(won->bundleRewards.first());
}

void GroupMonthlyLeaderboardReaward::SetReward(const BasicReward& reward) {
  ShowReward(reward);
  rewardInfoText = AmountText(reward.bundleReward.amount, "x ");
}

void GroupMonthlyLeaderboardReaward::OnReceived() {
  if (!busy) Launch("the clan's monthly reward", ClaimReward());
}

// The server keeps the notice until its reward is claimed.
static Truth IsForgotten(const QString& notificationId) {
  return [notificationId]() -> QCoro::Task<std::optional<bool>> {
    const auto notices = ServiceLocator::Find<StoredNotifications>();
    try {
      const QList<RealtimeNotification> kept = co_await notices->GetListOfNotifications(100, 1000);
      co_return std::ranges::find(kept, notificationId, &RealtimeNotification::Id) == kept.end();
    } catch (const std::exception& error) {
      GlobalLogger::LogException("the clan's monthly reward", error);
    }
    co_return std::nullopt;
  };
}

// What was claimed is shown even when this row has gone meanwhile.
QCoro::Task<> GroupMonthlyLeaderboardReaward::ClaimReward() {
  const Load load = loads.Begin();
  const auto claimed = OnClaim;
  const auto claims = ServiceLocator::Find<RewardClaims>();
  const auto claim = [claims, id = notificationId] { return claims->ClaimGroupMonthlyLeaderboardReward(id); };
  const auto read = [](const auto& answer) { return ClaimedRewards(answer.Message->RewardEntries, {}); };
  const Settled end = co_await Gifts::Claim("the clan's monthly reward " + notificationId, claim,
                                            IsForgotten(notificationId), read);
  if (!end) Gifts::TellWhyNot(end);
  if (end || end.status == 409) claimed();
}
