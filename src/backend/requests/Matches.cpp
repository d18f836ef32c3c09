/*
 * Builds the requests around a match and reads the answers about arenas and gifts. The match list
 * goes arena by arena through ReadArena, which fills one list for two players and one for four,
 * and both are sorted once everything is in. Where the server sends no price, the fixed ones below
 * step in. RerollRequest takes its arena from the configuration and the current global values, so
 * these must be set before it is made.
 */
#include "backend/requests/Matches.h"

#include "backend/requests/Reading.h"
#include "engine/GlobalVariables.h"
#include "model/GameConfigurationManager.h"
#include "services/texts/RewardRules.h"

namespace {

// Serves twice: as the price when the server names none, and as the base that RerollRequest
// subtracts to get the additional fee.
constexpr BundleCost usualReroll{CurrencyType::Gem, 2};
constexpr BundleCost usualGift{CurrencyType::Coin, 50};

// The first entry is the primary price or, if that is empty, the usual one, so the cost has at
// least one entry. A gift without a cost thus starts with 50 coins.
Cost PriceOr(const BundleCost& usual, const JsonNode& primary, const JsonNode& secondary) {
  Cost cost;
  cost.bundleCosts.append(Reading::IsEmpty(primary) ? usual : Reading::Price(primary));
  Reading::AddPrice(cost, secondary);
  return cost;
}

// The prize of the winner. Both forms of a package are sent; the second names currencies by number.
void ReadPrize(const JsonNode& package, ArenaItemData& arena) {
  // The named form wins when both are there. With neither, the arena's prize stays as it was.
  const bool named = package.ContainsKey("items");
  if (!named && !package.ContainsKey("package_items")) return;
  for (const JsonNode& item : Reading::List(package[named ? "items" : "package_items"])) {
    // Only the first rank's item counts; if several match, the last one read stays.
    if (!item["name"].ToText().contains("Rank1_Reward")) continue;
    arena.prize = item["amount"].ToInt();
    if (named) {
      arena.bundleRewardType = Reading::Currency(item);
    } else if (const int currency = item["currency"].ToInt(); currency == 1 || currency == 2) {
      // In this form 1 means Coin and 2 means Gem. Any other number leaves the currency type
      // untouched, though the amount above is already taken.
      arena.bundleRewardType = currency == 1 ? CurrencyType::Coin : CurrencyType::Gem;
    }
  }
}

// Prefers arena_Index and turns to enumType when that can't be read as a number. If enumType fails
// too, the error goes on to the caller.
int ArenaNumber(const JsonNode& config) {
  try {
    return config["arena_Index"].ToInt();
  } catch (const JsonError&) {
    return config["enumType"].ToInt();
  }
}

// Picks entries by a part of their name and passes over the rest. ReadArena later decides by the
// arenaIndex set here whether the arena is kept.
void ReadConfig(const JsonNode& node, ArenaItemData& arena) {
  for (const JsonNode& entry : Reading::List(node)) {
    const QString name = entry["name"].ToText();
    const JsonNode config = entry.Get("config");
    if (name.contains("CashReward")) {
      arena.CRC = config["winner_crc"].ToInt();
      arena.CRCLosers = config["loser_crc"].ToInt();
    } else if (name.contains("InterfaceData")) {
      arena.arenaIndex = ArenaNumber(config);
      arena.clanXp = config["winner_group_xp"].ToInt();
    }
  }
}

void SortByPriority(QList<ArenaItemData>& arenas) {
  // Stable, so arenas of equal priority keep the order in which the server sent them.
  std::ranges::stable_sort(arenas, {}, &ArenaItemData::priority);
}

}  // namespace

CanJoinArenaRequest::CanJoinArenaRequest(const QString& arenaID)
    : RequestFor(RequestMethod::GET, "api/match/type/" + Encoded(arenaID) + "/can_join/", true) {}

GetMatchListRequest::GetMatchListRequest() : RequestFor(RequestMethod::GET, "v1/api/match/type/", true) {
  GoesFirst = true;
}

MatchListResponse::MatchListResponse(const JsonNode& node) {
  for (const JsonNode& arena : Reading::List(node)) ReadArena(arena);
  SortByPriority(arenaItemsTwoPlayer);
  SortByPriority(arenaItemsFourPlayer);
}

void MatchListResponse::ReadArena(const JsonNode& node) {
  ArenaItemData arena;
  arena.id = node["id"].ToInt();
  arena.entryFee = node["entry_cost"]["amount"].ToLong();
  // Taken from the first arena read, and before the check of the arena's number below, so even an
  // arena that is then left out can supply the price.
  if (!rerollCost) rerollCost = PriceOr(usualReroll, node["re_roll_cost"], node["re_roll_secondary_cost"]);
  // Exactly 2 leads to the two player list at the end; any other number leads to the four player
  // list.
  const int players = node["max_player"].ToInt();
  const auto rewards = Reading::List(node["rewards"]);
  // The error leaves the constructor, so one arena without rewards fails the whole list.
  if (rewards.isEmpty()) throw JsonError("an arena without a reward");
  ReadPrize(rewards.first()["package"], arena);
  arena.xp = node["xp"].ToInt();
  arena.priority = node["priority"].ToInt();
  ReadConfig(node["json_config"], arena);
  arena.xpCoefficient = node["group_xp_coefficient"].ToInt();
  // Checked before the cast below, so that the number lies within the range of Arena_Type's values
  // up to Arena_Medina.
  if (arena.arenaIndex < 0 || arena.arenaIndex > int(Arena_Type::Arena_Medina))
    return;  // newer than this game
  arena.type = Arena_Type(arena.arenaIndex);
  (players == 2 ? arenaItemsTwoPlayer : arenaItemsFourPlayer).append(arena);
}

LeaveMatchRequest::LeaveMatchRequest(const QString& matchID, const QString& uuID)
    : RequestFor(RequestMethod::POST, "api/match/" + Encoded(ConvertMatchID(matchID)) + "/leave/", true) {
  Payload["player_uuid"] = uuID;
}

// Cuts the server's name off the end only: "abc.nakama1" becomes "abc", while an id without that
// ending comes back unchanged.
QString LeaveMatchRequest::ConvertMatchID(const QString& matchID) {
  static const QString server = ".nakama1";
  return matchID.endsWith(server) ? matchID.chopped(server.size()) : matchID;
}

// What goes beyond the lowest price is sent as an additional fee.
RerollRequest::RerollRequest(const BundleCost& rerollCost) : RequestFor(RequestMethod::GET, {}, true) {
  Spends = true;
  const ArenaItemData arena =
      Configuration()->ArenaAt(GlobalVariables::playerNumber, GlobalVariables::CurrentArenaIndex());
  // The link is set here and not in the initializer, because it needs the id of the arena looked
  // up above.
  Link = QStringLiteral("api/player/re_roll/?match_type=%1").arg(arena.id);
  // A reroll for 5 gems sends a fee of 3, one for 2 gems sends 0. One paid with a reroll token
  // sends no fee at all.
  if (rerollCost.bundleCostType != CurrencyType::TokenReroll)
    Link += QStringLiteral("&&additional_fee=%1").arg(rerollCost.amount - usualReroll.amount);
}

LiveReactionRequest::LiveReactionRequest(const QString& id)
    : RequestFor(RequestMethod::GET, "api/player/live_reaction/?live_reaction=" + Encoded(id), true) {
  Spends = true;
}

GetLiveReactionListRequest::GetLiveReactionListRequest()
    : RequestFor(RequestMethod::GET, "v1/api/match/live_reaction/", true) {
  CacheDataKey = "live_reaction_timestamp";
}

LiveReactionListResponse::LiveReactionListResponse(const JsonNode& node) {
  for (const JsonNode& entry : Reading::List(node["results"])) {
    const auto gift = RealtimeGiftType(entry["index"].ToInt());
    Cost cost = PriceOr(usualGift, entry["cost"], entry["secondary_cost"]);
    cost.id = entry["id"].ToText();
    // The gift is the key under which its price is found, so a second price for it is refused.
    if (gifts.Contains(gift)) throw JsonError("a gift twice");
    gifts[gift] = cost;
  }
}
