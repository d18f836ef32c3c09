/*
 * Serves the list of arenas, and the checks and charges around a match. The routes find an arena
 * in the table by its id, and Written turns a row into the JSON that clients read. Joining is only
 * checked here and takes no coins, while live reactions and re-rolls are paid at once. The leave
 * route asks playsIn, which has to be set before the first such request, as an empty std::function
 * throws when called.
 */
#include "localserver/backend/Arenas.h"

#include "localserver/backend/Events.h"
#include "localserver/backend/Items.h"

namespace server {

// The last one is still to come.
static constexpr Arenas::Arena arenas[] = {
    {1, 2, 0, 100}, {2, 2, 1, 500}, {40, 4, 0, 100}, {41, 4, 1, 500}, {43, 4, 3, 10000}};
static constexpr qint64 rerollGems = 2;

// Searches by id and not by position, since the ids jump from 2 to 40. Null for an unknown id, so
// callers have to check before they read the fee.
const Arenas::Arena* Arenas::Numbered(int id) {
  const auto found = std::ranges::find(arenas, id, &Arena::id);
  return found == std::end(arenas) ? nullptr : found;
}

static JsonNode Written(const Arenas::Arena& arena) {
  // Arena 41, for four players at 500 coins each: the prize is 500 * 4 * 9 / 10 = 1800, and the
  // experience 20 * (1 + 1) = 40.
  const JsonObject prize{{"name", "Rank1_Reward"}, {"amount", arena.Prize()}, {"currency", Currency("Coin")}};
  const JsonObject points{{"winner_crc", Events::pointsOfWinner}, {"loser_crc", Events::pointsOfLoser}};
  const JsonObject look{{"arena_Index", arena.index}, {"winner_group_xp", Arenas::clanExperience}};
  return JsonObject{{"id", arena.id},
                    {"entry_cost", JsonObject{{"amount", arena.fee}}},
                    {"re_roll_cost", Amount("Gem", rerollGems)},
                    {"re_roll_secondary_cost", Amount("TokenReroll", 1)},
                    {"max_player", arena.players},
                    {"rewards", JsonArray{JsonObject{{"package", JsonObject{{"items", JsonArray{prize}}}}}}},
                    {"xp", arena.Experience()},
                    {"priority", arena.index},
                    {"json_config", JsonArray{JsonObject{{"name", "InterfaceData"}, {"config", look}},
                                              JsonObject{{"name", "CashReward"}, {"config", points}}}},
                    {"group_xp_coefficient", Arenas::groupCoefficient}};
}

static JsonNode LiveReactions() {
  static constexpr const char* tokens[] = {"TokenBomb",  "TokenEgg",      "TokenFlower",
                                           "TokenHeart", "TokenBoxerHit", "TokenTomato"};
  JsonArray results;
  // Ids count from 1 and the array from 0, so reaction 2 is paid with tokens[1], a TokenEgg.
  for (int i = 1; i <= int(std::size(tokens)); ++i)
    results.Add(JsonObject{
        {"id", i}, {"index", i}, {"cost", Amount("Coin", 50)}, {"secondary_cost", Amount(tokens[i - 1], 1)}});
  return JsonObject{{"results", results}};
}

Arenas::Arenas(Routes& routes) {
  using Request = Routes::Request;
  routes.Get("v1/api/match/type/", [](auto&...) {
    JsonArray types;
    for (const Arena& arena : arenas) types.Add(Written(arena));
    return types;
  });
  routes.Get("v1/api/match/live_reaction/", [](auto&...) { return LiveReactions(); });
  routes.Get("api/match/type/*/can_join/", [](PlayerAccount& player, const Request& request) {
    const Arena* arena = Numbered(request.parts[0].toInt());
    if (!arena) throw Refused(400, "No such arena.");
    // Having exactly the fee is enough.
    if (player.wallet["Coin"] < arena->fee) throw Refused(402, "Not enough coins.");
    return JsonObject();
  });
  routes.Post("api/match/*/leave/", R"({"player_uuid": ""})",
              [this](PlayerAccount& player, const Request& request) {
                // Whose request it is gets checked first, then whether the match knows the player.
                // The route changes nothing itself.
                if (request.body["player_uuid"].ToText() != player.uuid)
                  throw Refused(403, "It is another player's.");
                if (!playsIn(request.parts[0], player)) throw Refused(404, "Not found.");
                return JsonObject();
              });
  routes.Get("api/player/live_reaction/", [](PlayerAccount& player, const Request& request) {
    // Reads the prices from the same list that clients are shown. An id that isn't in it ends the
    // loop unpaid and is refused below.
    for (const JsonNode& reaction : LiveReactions()["results"].Items()) {
      if (reaction["id"].ToText() != request.query.queryItemValue("live_reaction")) continue;
      PayEither(player, reaction["cost"], reaction["secondary_cost"]);
      return JsonObject();
    }
    throw Refused(404, "Not found.");
  });
  routes.Get("api/player/re_roll/", [](PlayerAccount& player, const Request& request) {
    if (!Numbered(request.query.queryItemValue("match_type").toInt())) throw Refused(400, "No such arena.");
    // The presence of additional_fee decides the currency: with it gems, without it one
    // TokenReroll. A fee of 3 costs 2 + 3 = 5 gems; a negative or unreadable one counts as 0, so
    // the price stays at 2 or more.
    if (request.query.hasQueryItem("additional_fee"))
      player.Pay("Gem", rerollGems + std::max(0, request.query.queryItemValue("additional_fee").toInt()));
    else
      player.Pay("TokenReroll", 1);
    return JsonObject();
  });
}

}  // namespace server
