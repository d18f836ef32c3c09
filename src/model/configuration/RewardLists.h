#pragma once

#include "model/Configuration.h"
#include "model/Rewards.h"

// What players are given for coming back, for climbing and for what they do beside the game.
struct RewardLists {
  OrderedMap<int, LevelData> LevelsDictionary;
  OrderedMap<LuckyWheelType, LuckyWheelData> luckyWheelDataDictionary;
  std::optional<BundleReward> EmailReward;
  OrderedMap<CustomRewardType, BasicClaimableReward> CustomRewards;
  OrderedMap<int, ClaimableChestReward> DailyLoginRewards, DaysActiveRewards, GroupMonthlyLeaderboardReward;
  OrderedMap<PeriodicRewardType, PeriodicRewardRecord> PeriodicRewards;
};
