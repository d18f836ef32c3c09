#pragma once

#include "backend/ServerRequest.h"
#include "model/Configuration.h"
#include "model/Rewards.h"

enum class LeaderboardType {
  None = 0,
  PlayersWeekly = 1,
  PlayersMonthly = 2,
  PlayersAllTime = 3,
  ClansWeekly = 4,
  ClansMonthly = 5,
  ClansAllTime = 6,
  CashReward = 7
};

using RankRewards = OrderedMap<int, BasicReward>;  // the prize of each single rank

// Which boards there are, and their present periods.
struct LeaderboardListResponse : IData {
  explicit LeaderboardListResponse(const JsonNode& node);

  QString weeklySortedSetKey, monthlySortedSetKey, totalSortedSetKey, cashRewardSortedSetKey;
  qint64 weeklyCurrentPeriodStart = 0, weeklyCurrentPeriodEnd = 0;
  qint64 monthlyCurrentPeriodStart = 0, monthlyCurrentPeriodEnd = 0;
  RankRewards weeklyTopThreeLeaderboardRewards, monthlyTopThreeLeaderboardRewards;
};

struct GetLeaderboardListRequest : RequestFor<LeaderboardListResponse> {
  explicit GetLeaderboardListRequest(bool anew = false);  // not from the stored answer
};

// One board as the player sees it.
struct LeaderboardResponse : IData {
  LeaderboardResponse(const JsonNode& node, LeaderboardType type);

  QList<LeaderboardUserData> ranking;
  RankRewards topThreeLeaderboardRewards;
  QString selfRank = "-";
  QString selfScore = "0";
};

class GetLeaderboardRequest : public ServerRequest {
 public:
  using Response = LeaderboardResponse;
  explicit GetLeaderboardRequest(LeaderboardType type);

 protected:
  std::shared_ptr<IData> ExtractData(const JsonNode& node) override {
    return std::make_shared<LeaderboardResponse>(node, type);
  }

 private:
  LeaderboardType type;
};

// A row: the result beside who reached it.
LeaderboardUserData ReadLeaderboardPlayer(const JsonNode& result, const JsonNode& player);
