/*
 * Reads the list of leaderboards and the ranking of a single one, and builds the requests for
 * both. The list brings the sorted set keys, but GetLeaderboardRequest takes its key from
 * Configuration(), so the key has to be stored there before the request is built. Prizes arrive in
 * two layouts, each with a reader of its own; both readers pass their finds to AddPrize, which
 * decides what is kept.
 */
#include "backend/requests/Leaderboards.h"

#include "backend/requests/Reading.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "services/analytics/BIManager.h"
#include "services/texts/RewardRules.h"
#include "services/texts/UtilityService.h"

namespace {

int FrameOf(const JsonNode& player) {
  // The extra data may be an object or a text that holds JSON; other text is treated as no data.
  // With {"active_cosmetics": {"9": 4}} the frame is 4, and a player without that key gets frame
  // 1.
  const JsonNode extra = player.Get("extra_data");
  const bool isText = extra && !extra.IsObject() && !extra.IsArray();
  const JsonNode data = !isText                            ? extra
                        : JsonNode::IsJson(extra.ToText()) ? JsonNode::ParseJsonString(extra.ToText())
                                                           : JsonNode();
  const JsonNode cosmetics = data.Get("active_cosmetics");
  return cosmetics.ContainsKey("9") ? cosmetics["9"].ToInt() : 1;
}

// Prizes are shown for single ranks only; of two for the same rank the first counts.
void AddPrize(RankRewards& prizes, LeaderboardType board, const JsonNode& entry, const BasicReward& prize) {
  // An entry from 2 to 2 is stored under rank 2; one from 4 to 10 is reported to analytics and
  // left out, and the remaining entries are still read.
  const int from = entry["from_rank"].ToInt();
  const int to = entry["to_rank"].ToInt();
  if (from != to)
    return Analytics()->GameAnalyticsInfo(
        QStringLiteral("leaderboard %1 topThree reward length is invalid from %2 , to %3")
            .arg(EnumName(board))
            .arg(from)
            .arg(to));
  if (!prizes.Contains(from)) prizes[from] = prize;
}

RankRewards ReadListPrizes(LeaderboardType board, const JsonNode& rewards) {
  RankRewards prizes;
  for (const JsonNode& entry : Reading::List(rewards)) {
    const JsonNode source = entry["reward_package"]["config"];
    // The settings come as an object or as JSON text; from here on both look the same.
    const JsonNode config = source.IsObject() ? source : JsonNode::ParseJsonString(source.ToText());
    // Starts with an amount of 0, so a rank whose settings name no amount still gets an entry.
    BasicReward prize{{RewardRules::DetermineRewardType(""), 0}, 0, 1};
    if (config.ContainsKey("amount"))
      prize.bundleReward = {RewardRules::DetermineRewardType(config["currency"].ToText()),
                            config["amount"].ToInt()};
    AddPrize(prizes, board, entry, prize);
  }
  return prizes;
}

RankRewards ReadBoardPrizes(LeaderboardType board, const JsonNode& rewards) {
  RankRewards prizes;
  for (const JsonNode& entry : Reading::List(rewards)) {
    const auto items = Reading::List(entry["package"]["items"]);
    // The last item of the package is the prize. An entry without items adds nothing, whereas
    // ReadListPrizes would add a prize of 0.
    if (!items.isEmpty()) AddPrize(prizes, board, entry, Reading::IndexedReward(items.last()));
  }
  return prizes;
}

QString KeyOf(LeaderboardType type) {
  const auto configuration = Configuration();
  switch (type) {
    case LeaderboardType::PlayersWeekly:
      return configuration->WeeklyLeaderboardSetKey;
    case LeaderboardType::PlayersMonthly:
      return configuration->MonthlyLeaderboardSetKey;
    case LeaderboardType::PlayersAllTime:
      return configuration->TotalLeaderboardSetKey;
    // Every type not named above uses the key of the cash reward board, and a newly added type
    // would do so too.
    default:
      return configuration->CashRewardLeaderboardSetKey;
  }
}

}  // namespace

// Rank and score come from the first node and the person from the second, because the ranking
// nests the player inside the entry. Rank and score stay text, so comparing them as numbers needs
// a conversion.
LeaderboardUserData ReadLeaderboardPlayer(const JsonNode& result, const JsonNode& player) {
  LeaderboardUserData row;
  row.rank = result["rank"].ToText();
  row.score = result["score"].ToText();
  row.id = player["id"].ToText();
  row.profileName = player["profile_name"].ToText();
  row.currentAvatar = player["avatar"]["current"].ToInt();
  row.currentFrame = FrameOf(player);
  return row;
}

GetLeaderboardListRequest::GetLeaderboardListRequest(bool anew)
    : RequestFor(RequestMethod::GET, "api/scoreboard/", false) {
  CacheDataKey = "leaderboard_timestamp";
  // Works on the key, so it has to follow the assignment above.
  if (anew) Texts()->ForgetResponse(CacheDataKey);
}

LeaderboardListResponse::LeaderboardListResponse(const JsonNode& node) {
  for (const JsonNode& board : Reading::List(node)) {
    const QString name = board["name"].ToText();
    const QString key = board["sorted_set_key"].ToText();
    if (name == "Weekly") {
      weeklySortedSetKey = key;
      weeklyCurrentPeriodStart = board["current_period_start"].ToLong();
      weeklyCurrentPeriodEnd = board["current_period_end"].ToLong();
      weeklyTopThreeLeaderboardRewards = ReadListPrizes(LeaderboardType::PlayersWeekly, board["rewards"]);
    } else if (name == "Monthly") {
      monthlySortedSetKey = key;
      monthlyCurrentPeriodStart = board["current_period_start"].ToLong();
      monthlyCurrentPeriodEnd = board["current_period_end"].ToLong();
      monthlyTopThreeLeaderboardRewards = ReadListPrizes(LeaderboardType::PlayersMonthly, board["rewards"]);
    } else if (name == "Total") {
      // The total board supplies its key only; neither a period nor prizes are read for it.
      totalSortedSetKey = key;
    }
    // Tested apart from the chain above, as only a part of the name has to match. If several
    // boards match, the last one's key stays.
    if (name.contains("scoreboard_event")) cashRewardSortedSetKey = key;
  }
}

GetLeaderboardRequest::GetLeaderboardRequest(LeaderboardType type)
    : ServerRequest(RequestMethod::GET, {}, true), type(type) {
  const auto user = Account()->userModel;
  if (!user->IsKnown()) return;  // nobody is signed in: without a path it is refused
  // The address is part of the remote configuration, so OnlineServicesConfig has to be applied
  // before this request is built.
  OverrideUrl = Configuration()->ScoreboardBaseUrl;
  Link = "api/v1/scoreboard/?sorted_set_key=" + Encoded(KeyOf(type)) +
         "&observer_id=" + Encoded(user->velmoraNumericId);
}

LeaderboardResponse::LeaderboardResponse(const JsonNode& node, LeaderboardType type) {
  for (const JsonNode& entry : Reading::List(node["entries"]))
    ranking.append(ReadLeaderboardPlayer(entry, entry["player"]));
  // For the all-time board the prizes are skipped even if the answer has some, in line with the
  // list response.
  if (type != LeaderboardType::PlayersAllTime && node.ContainsKey("leaderboard_rewards"))
    topThreeLeaderboardRewards = ReadBoardPrizes(type, node["leaderboard_rewards"]);
  // Without an observer in the answer, the player's own rank and score keep their initial values.
  if (const JsonNode observer = node["observer"]) {
    selfRank = observer["rank"].ToText();
    selfScore = observer["score"].ToText();
  }
}
