/*
 * Reads the answers about online events: the cash reward event, the ids of the joined events, and
 * the winners of the latest result. Whether the cash reward event counts as joined is not taken
 * from the answer but from the name kept in the key value store. Winners become the same rows that
 * leaderboards use, through ReadLeaderboardPlayer.
 */
#include "backend/requests/OnlineEvents.h"

#include "backend/requests/Leaderboards.h"
#include "backend/requests/Reading.h"
#include "platform/GlobalLogger.h"
#include "platform/Settings.h"

static OnlineEventData ReadEvent(const JsonNode& node) {
  const JsonNode config = node["config"];
  OnlineEventData event;
  event.Enabled = config["enabled"].ToBool();
  event.Name = node["name"].ToText();
  event.ID = node["id"].ToText();
  event.LeaderboardCurrencyName = node["leaderboard_sorting_key"].ToText();
  event.LeaderboardID = node["leaderboard_id"].ToText();
  event.BannerURL = node["introduction_image_url"].ToText();
  event.SecondaryBannerURL = config["secondary_banner_url"].ToText();
  event.State = OnlineEventState(node["state"].ToInt());
  event.StartDate = QDateTime::fromSecsSinceEpoch(node["start_datetime"].ToLong());
  event.Duration = node["duration"].ToDouble();
  event.AlgorithmicOffset = node["activation_start_offset"].ToDouble();
  event.TicketCost = node["ticket_price"].ToDouble();
  event.GroupMatchCoefficient = node["match_group_coefficient"].ToInt();
  // Keyed by team size, from 2 to 4. Other sizes have no entry.
  event.GroupAdditive = {{2, node["two_team_member_reward_additive"].ToInt()},
                         {3, node["three_team_member_reward_additive"].ToInt()},
                         {4, node["four_team_member_reward_additive"].ToInt()}};
  event.CashRewardWinnerCount = node["event_winners_count"].ToInt();
  const QString joined = KeyValueStore::Instance().Get(Settings::JoinedCashReward);
  // The store holds a single name, so joining is matched by name and not by id. The test for empty
  // keeps an event with an empty name from counting as joined.
  event.Joined = !joined.isEmpty() && joined == event.Name;
  return event;
}

GetListOfOnlineEventsResponse::GetListOfOnlineEventsResponse(const JsonNode& node) {
  for (const JsonNode& event : Reading::List(node)) {
    const QString name = event["name"].ToText();
    event["state"].ToInt();  // an event without a state is no event
    // Other kinds are skipped only after their state was read, so a bad state there still fails
    // the list. Events behind the first match are not looked at.
    if (!name.contains("CashReward")) continue;
    CashRewardEventData = ReadEvent(event);
    return;
  }
}

GetListJoinedOnlineEventsResponse::GetListJoinedOnlineEventsResponse(const JsonNode& node) {
  for (const JsonNode& entry : Reading::List(node))
    JoinedOnlineEventIDs.append(entry["event"]["id"].ToText());
}

GetOnlineEventResultsResponse::GetOnlineEventResultsResponse(const JsonNode& node) {
  const auto results = Reading::List(node);
  // The highest id counts as the latest: of 3, 9 and 7 it is 9. The result is an iterator into the
  // list above, which therefore has to stay alive.
  const auto latest =
      std::ranges::max_element(results, {}, [](const JsonNode& result) { return result["id"].ToLong(); });
  // The test for the end must come first, as an empty list has nothing to dereference. In both
  // cases the rankings stay empty.
  if (latest == results.end() || (*latest)["id"].ToLong() < 0) return;
  // A winner's node holds the result and the player together, so it is passed for both.
  for (const JsonNode& winner : Reading::List((*latest)["winners"]))
    ranking.append(ReadLeaderboardPlayer(winner, winner));
  for (const JsonNode& winner : Reading::List((*latest)["lottery_winners"])) {
    GlobalLogger::Log("GetOnlineEventResultsResponse");
    lotteryWinners.append(winner.ToText());
  }
}
