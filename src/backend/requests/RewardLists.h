#pragma once

#include "backend/ServerRequest.h"
#include "model/Rewards.h"

using RewardChests = OrderedMap<int, ClaimableChestReward>;  // by day, level or rank

// The rewards outside matches: adverts, logins, followed pages, levels, clan months.
struct GetCustomRewardListResponse : IData {
  explicit GetCustomRewardListResponse(const JsonNode& node);

  RewardChests progressionRewards, dailyLoginRewards, daysActiveRewards, groupMonthlyLeaderboardReward;
  OrderedMap<CustomRewardType, BasicClaimableReward> customRewards;

 private:
  void Read(const JsonNode& package);
  void ReadCustom(CustomRewardType type, const JsonNode& package);
};

struct GetCustomRewardListRequest : RequestFor<GetCustomRewardListResponse> {
  GetCustomRewardListRequest();
};

struct GetProgressionRewardListResponse : IData {
  explicit GetProgressionRewardListResponse(const JsonNode& node);

  RewardChests progressionRewards;
};

struct GetProgressionRewardListRequest : RequestFor<GetProgressionRewardListResponse> {
  GetProgressionRewardListRequest()
      : RequestFor(RequestMethod::GET, "api/reward/package/list_with_item/?type=17&name=ProgressReward",
                   true) {}
};

// For linking an e-mail address.
struct GetEmailSyncRewardResponse : IData {
  explicit GetEmailSyncRewardResponse(const JsonNode& node);

  std::optional<BundleReward> reward;
};

struct GetEmailSyncRewardRequest : RequestFor<GetEmailSyncRewardResponse> {
  GetEmailSyncRewardRequest()
      : RequestFor(RequestMethod::GET, "api/reward/package/list_with_item/?type=16", true) {}
};
