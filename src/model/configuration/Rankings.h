#pragma once

#include "model/Configuration.h"
#include "model/Rewards.h"
#include "model/SupportPlans.h"

// The boards on which players are compared, and the tournament.
struct Rankings {
  QString WeeklyLeaderboardSetKey, MonthlyLeaderboardSetKey, TotalLeaderboardSetKey,
      CashRewardLeaderboardSetKey;
  qint64 WeeklyLeaderboardStartDate = 0, WeeklyLeaderboardEndDate = 0;
  qint64 MonthlyLeaderboardStartDate = 0, MonthlyLeaderboardEndDate = 0;
  OrderedMap<int, BasicReward> WeeklyTopThreeLeaderboardRewards, MonthlyTopThreeLeaderboardRewards;
  std::optional<OnlineEventData> CashRewardData;
  bool TournamentRuns() const {
    return CashRewardData && CashRewardData->Enabled && CashRewardData->State == OnlineEventState::Active;
  }
  QList<LeaderboardUserData> lastCashRewardLeaderboard;
  std::optional<SupporterInfoData> BestSupporterInfoData;
  OrderedMap<int, SupporterInfoData> SupporterInfoDataDictionary;
};
