/*
 * Holds one event after another, working out the current one from the time passed since
 * construction instead of storing it. A cycle takes 120 + 1200 + 480 = 1800 seconds: announced,
 * running, resting. Joining starts a booster for the player, Score adds points while the event is
 * active, and Results ranks the players once it has finished. Without areHeld no event is listed,
 * joined or given results.
 */
#include "localserver/backend/Events.h"

#include "localserver/Time.h"
#include "localserver/backend/Boosters.h"
#include "localserver/backend/Items.h"
#include "localserver/backend/Pictures.h"

namespace server {

// Short, so that a player sees all of it. The game asks anew five minutes after the times that it was told.
static constexpr qint64 announced = 120, running = 1200, resting = 480;  // seconds
// Taken off the start that clients are told, so that their asking five minutes later falls on the
// real start.
static constexpr qint64 grace = 300;
// Plus the cycle's number: the first event is 700, the third 702.
static constexpr int firstId = 700;

Events::Events(Routes& routes, Accounts& accounts, const QString& address)
    : accounts(accounts), address(address), first(UnixTime()) {
  using Request = Routes::Request;
  routes.Get("api/event/", [this](auto&...) { return areHeld ? JsonArray{Written()} : JsonArray(); });
  routes.Get("api/event/joined_event/", [](PlayerAccount& player, const Request&) {
    JsonArray joined;
    for (const int id : player.joinedEvents) joined.Add(JsonObject{{"event", JsonObject{{"id", id}}}});
    return joined;
  });
  routes.Get("api/event/*/results/", [this](PlayerAccount& player, const Request&) {
    return areHeld && Now() == State::Finished ? JsonArray{Results(player)} : JsonArray();
  });
  routes.Post("api/event/*/join/", "{}", [this](PlayerAccount& player, const Request& request) {
    Join(player, request.parts[0].toInt());
    return JsonObject();
  });
}

// What friends who play together get on top.
static int Additive(int partySize) {
  // Looked up by party size: playing alone adds nothing, three friends add 8, and more than four
  // count as four.
  constexpr int additives[] = {0, 0, 5, 8, 10};
  return additives[std::clamp(partySize, 0, 4)];
}

int Events::Number() const {
  // Whole cycles since the first, from 0 on: after 4000 seconds it is 4000 / 1800 = 2.
  return int((UnixTime() - first) / (announced + running + resting));
}

qint64 Events::StartOf() const {
  // When the running part starts, not the cycle: for number 2 that is 2 * 1800 + 120 = 3720
  // seconds after the first.
  return first + Number() * (announced + running + resting) + announced;
}

Events::State Events::Now() const {
  // Overrides the clock for the state only; number and start time go on changing.
  if (held) return *held;
  // Negative while the event is announced. After 4000 seconds it is 4000 - 3720 = 280, which is
  // below 1200 and so active.
  const qint64 passed = UnixTime() - StartOf();
  return passed < 0 ? State::Upcoming : passed < running ? State::Active : State::Finished;
}

JsonNode Events::Written() const {
  return JsonObject{{"id", firstId + Number()},
                    {"name", QStringLiteral("CashReward_%1").arg(Number() + 1)},
                    {"state", int(Now())},
                    {"config", JsonObject{{"enabled", true},
                                          {"secondary_banner_url",
                                           Pictures::Address(address, 960, 400, "none", "event-prize")}}},
                    {"leaderboard_sorting_key", "CRC"},
                    {"leaderboard_id", board},
                    {"introduction_image_url", Pictures::Address(address, 960, 400, "none", "event-cup")},
                    {"start_datetime", StartOf() - grace},
                    {"duration", running},
                    {"activation_start_offset", 0},
                    {"ticket_price", 10},
                    {"match_group_coefficient", 2},
                    {"two_team_member_reward_additive", Additive(2)},
                    {"three_team_member_reward_additive", Additive(3)},
                    {"four_team_member_reward_additive", Additive(4)},
                    {"event_winners_count", 3}};
}

void Events::Join(PlayerAccount& player, int id) const {
  // The id must be that of the current cycle; its state doesn't matter, so joining works before
  // the start too.
  if (!areHeld || id != firstId + Number()) throw Refused(404, "No such event.");
  if (player.joinedEvents.contains(id)) throw Refused(409, "Joined already.");
  player.joinedEvents += id;
  // Named makes a booster of coins. Its own type lets it run beside a NORMAL one, and the new
  // coefficients double CRC instead of coins.
  JsonObject booster = Boosters::Named("event", 1);
  booster["type"] = "EVENT";
  booster["currency_coefficients"] = JsonArray{JsonObject{{"currency", Currency("CRC")}, {"coefficient", 2}}};
  Boosters::Start(player, booster);
}

void Events::Score(PlayerAccount& player, bool won, int partySize) const {
  if (!IsActive()) return;
  // The party's extra is added after the boosters and so isn't multiplied: for three friends it
  // stays 8.
  const qint64 points =
      Boosters::Raised(player, "CRC", won ? pointsOfWinner : pointsOfLoser) + Additive(partySize);
  player.wallet["CRC"] += points;
  // Counted apart from the wallet, because the ranking reads this field.
  player.eventPoints += points;
}

// The best three win, and whoever asks has been lucky in the lottery.
JsonNode Events::Results(const PlayerAccount& player) const {
  JsonArray winners;
  // Gives fewer than three when fewer are ranked. The rank is the number of winners so far plus
  // one, taken before this one is added.
  for (const auto& [winner, score] : accounts.Ranked(&PlayerAccount::eventPoints).mid(0, 3))
    winners.Add(JsonObject{{"id", winner->id},
                           {"rank", winners.Items().size() + 1},
                           {"score", score},
                           {"profile_name", winner->profileName},
                           {"avatar", JsonObject{{"current", winner->avatar}}}});
  return JsonObject{
      {"id", firstId + Number()}, {"winners", winners}, {"lottery_winners", JsonArray{player.id}}};
}

}  // namespace server
