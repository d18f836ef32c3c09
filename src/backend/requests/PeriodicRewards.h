#pragma once

#include "backend/ServerRequest.h"
#include "model/Rewards.h"

using PeriodicRewardRecords = OrderedMap<PeriodicRewardType, PeriodicRewardRecord>;

// The rewards that can be claimed again and again.
struct PeriodicRewardsListResponse : IData {
  explicit PeriodicRewardsListResponse(const JsonNode& node);

  PeriodicRewardRecords PeriodicRewards;
};

struct GetPeriodicRewardsListRequest : RequestFor<PeriodicRewardsListResponse> {
  GetPeriodicRewardsListRequest() : RequestFor(RequestMethod::GET, "api/periodic_reward/package/", true) {}
};

// The same with the player's last claims. Reading it sets the account's last daily claim, unsaved.
struct PeriodicRewardsRecordsResponse : IData {
  explicit PeriodicRewardsRecordsResponse(const JsonNode& node);

  PeriodicRewardRecords PeriodicRewards;
};

struct GetPriodicRewardsRecordsRequest : RequestFor<PeriodicRewardsRecordsResponse> {
  GetPriodicRewardsRecordsRequest()
      : RequestFor(RequestMethod::GET, "api/player/periodic_reward_record/", true) {}
};

struct ObtainPeriodicRewardResponse : IData {
  explicit ObtainPeriodicRewardResponse(const JsonNode& node);

  QList<BasicReward> rewards;
};

struct ObtainPeriodicRewardRequest : RequestFor<ObtainPeriodicRewardResponse> {
  explicit ObtainPeriodicRewardRequest(const QString& rewardID);
};
