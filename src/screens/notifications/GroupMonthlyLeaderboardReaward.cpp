#include "screens/notifications/GroupMonthlyLeaderboardReaward.h"

#include "frame/ClientCoordinator.h"
#include "model/GameConfigurationManager.h"
#include "realtime/RewardClaims.h"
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

// What was claimed is shown even when this row has gone meanwhile.
QCoro::Task<> GroupMonthlyLeaderboardReaward::ClaimReward() {
  const Load load = loads.Begin();
  const auto claimed = OnClaim;
  const auto answer =
      co_await ServiceLocator::Find<RewardClaims>()->ClaimGroupMonthlyLeaderboardReward(notificationId);
  if (!answer) co_return LogRefusal("The clan's monthly reward", answer.Code);
  const QList<BasicReward> rewards = ClaimedRewards(answer.Message->RewardEntries, {});
  Coordinator().UpdateProfileData([rewards] { Coordinator().Flows().OpenRewards(rewards); });
  claimed();
}
