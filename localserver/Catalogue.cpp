/*
 * Builds the backend's offers as JSON anew on each call, from the table of kinds and short
 * formulas; only the configuration and the scoreboards read the clock. Ids are computed rather
 * than listed, so the lookups by package or item id can undo the arithmetic of CosmeticPackages.
 * Arenas work alike: MatchTypes makes ids from players and arena, and EntryCost, Prize and
 * Experience take them apart. A formula changed on one side must change on the other.
 */
#include "localserver/Catalogue.h"

#include <QUrl>

#include "platform/GameClock.h"

namespace {

// A row's place is part of the package and item ids, so inserting or reordering rows changes the
// ids of those that move; a new kind belongs at the end. Two digits are left for the index, so
// count must stay below 100.
struct Kind {
  const char* name;  // as the profile names it
  int shopType;
  int cosmeticType;  // 0: a shop type of its own
  int count;
  int firstPrice;
};

// A package's id is its place here times 100 and the cosmetic's index; its item's id the same and 10000.
constexpr Kind kinds[] = {
    {"avatar", 1, 0, 24, 200}, {"sticker", 2, 0, 4, 500}, {"chat_pack", 4, 0, 4, 500},
    {"dice", 5, 4, 6, 400},    {"board", 5, 5, 6, 1500},  {"piece", 5, 6, 8, 600},
    {"banner", 5, 8, 10, 800}, {"frame", 5, 9, 10, 800},
};

qint64 Now() {
  return Clock().UtcNow().toSecsSinceEpoch();
}

// Callers here leave the index at 0, so only the name tells currencies apart.
JsonObject Currency(const char* name, int index = 0) {
  return {{"name", name}, {"index", index}, {"id", index}, {"rarity", 0}, {"priority", 1}};
}

JsonObject Amount(const char* currency, qint64 amount) {
  return {{"currency", Currency(currency)}, {"amount", amount}, {"name", currency}};
}

// Expects a valid place and an index from 1, and checks neither. The first of a kind is free, each
// third costs Gem and the rest Coin, rising by firstPrice per index. For dice, index 2 costs 400
// Coin, while index 3 comes to 800, which divided by 100 makes 8 Gem.
Catalogue::Cosmetic CosmeticAt(int place, int index) {
  const Kind& kind = kinds[place];
  const bool gems = index % 3 == 0;
  const int price = index == 1 ? 0 : kind.firstPrice * (index - 1);
  return {kind.name, index, gems ? price / 100 : price, gems ? "Gem" : "Coin"};
}

// Takes an id apart: 403 gives place 3, dice, and index 3. Numbers outside the table give nothing,
// such as 400 (index 0) and 407 (dice end at 6). Below 100 the place is negative, which also
// catches item ids under 10000 once CosmeticOfItem has subtracted.
std::optional<Catalogue::Cosmetic> CosmeticNumbered(int number) {
  const int place = number / 100 - 1;
  if (place < 0 || place >= int(std::size(kinds)) || number % 100 < 1 || number % 100 > kinds[place].count)
    return {};
  return CosmeticAt(place, number % 100);
}

JsonObject Reward(int id, const QString& name, const char* currency, qint64 amount) {
  return {{"id", id},
          {"name", name},
          {"items", JsonArray{Amount(currency, amount)}},
          {"boosters", JsonArray()},
          {"config", JsonObject{{"show_chest", true}}}};
}

JsonObject Section(const char* name, const JsonNode& config) {
  return {{"name", name}, {"config", config}};
}

// Both ports are read from the address, so it must name one: QUrl::port() gives -1 otherwise. The
// hosts stay on the local machine whatever the address says.
JsonObject OnlineServices(const QString& address) {
  return {{"developer_message", ""},
          {"gem_ad_cooldown", 3600},
          {"link_account_availability",
           JsonObject{{"link_by_phone_number_available", true}, {"link_by_email_available", true}}},
          {"use_nakama_id_for_nakama_auth", false},
          {"use_server_authoritative_reroll", true},
          {"ad_policies", JsonArray{JsonObject{{"service", 0}, {"Chance", 100}, {"fallbackChance", 100}}}},
          {"chat_state", 0},
          {"match_start_anim_at_rejoin", false},
          {"support_link", ""},
          {"server_photon", "127.0.0.1"},
          {"port_photon", QUrl(address).port()},
          {"UseNameServer_photon", false},
          {"Protocol_photon", 0},
          {"EnableProtocolFallback_photon", true},
          {"EnableLobbyStatistics_photon", false},
          {"scheme_nakama", "http"},
          {"host_nakama", "127.0.0.1"},
          {"port_nakama", QUrl(address).port()},
          {"server_key_nakama", "defaultkey"},
          {"nakama_connection_duration_limit_ms", 30000},
          {"delayed_match_making", JsonObject{{"enabled", false}, {"min_range", 20}, {"max_range", 30}}},
          {"scoreboard_base_url", address}};
}

JsonObject CosmeticLimits() {
  JsonObject limits;
  // For the kinds that the shop sells, these numbers repeat the counts in the table above and must
  // change with them. groupLocation and groupAvatar have no row there.
  const std::pair<const char*, int> highest[] = {
      {"piece", 8},   {"board", 6},   {"chat", 4},   {"sticker", 4},       {"dice", 6},
      {"avatar", 24}, {"banner", 10}, {"frame", 10}, {"groupLocation", 8}, {"groupAvatar", 16}};
  for (const auto& [kind, index] : highest) limits[QString::fromLatin1(kind) + "CosmeticIndexLimit"] = index;
  for (const char* kind : {"Piece", "Dice", "Avatar", "GroupAvatar", "Banner", "Frame"})
    limits[QStringLiteral("quendaFiltered%1Indexes").arg(kind)] = JsonArray();
  return limits;
}

}  // namespace

namespace Catalogue {

JsonArray Configuration(const QString& address, const JsonArray& updates) {
  JsonObject dates;
  for (const char* key : {"level", "social_config", "live_reaction", "lucky_wheel", "leaderboard",
                          "support_plan_package", "reward_package", "shop_package"})
    dates[QString::fromLatin1(key) + "_timestamp"] = "1";
  const JsonArray sections{
      Section("OnlineServicesConfig", OnlineServices(address)),
      Section("UpdateNotice_V2", JsonObject{{"updates", updates}}),
      Section("RedirectionLinksConfig", {}),
      Section("MaintenanceModeConfig_V2", JsonObject{{"maintenances", JsonArray()}}),
      Section("CosmeticIndexLimit", CosmeticLimits()),
      Section("WordsCensorship", JsonObject{{"words", JsonArray()}}),
      Section("RemoteAssetsLocalizationConfig", JsonObject{{"remote_localization_list", JsonArray()}})};
  return {JsonObject{{"server_time", Now()},
                     {"maintenance_mode", false},
                     {"json_config", sections},
                     {"model_update_timestamps", dates}}};
}

// A pair that matches no row gives an empty list. The cosmetic type is needed because five kinds,
// from dice to frame, share shop type 5.
JsonArray CosmeticPackages(int shopType, int cosmeticType) {
  JsonArray packages;
  for (int place = 0; place < int(std::size(kinds)); ++place) {
    if (kinds[place].shopType != shopType || kinds[place].cosmeticType != cosmeticType) continue;
    for (int index = 1; index <= kinds[place].count; ++index) {
      const Cosmetic cosmetic = CosmeticAt(place, index);
      // CosmeticNumbered reverses this: the third dice gets (3 + 1) * 100 + 3 = 403, and its item
      // 10403.
      const int number = (place + 1) * 100 + index;
      // Rarity climbs with every third index and stops at 3: index 2 gives 0, index 5 gives 1,
      // index 9 and above give 3.
      const JsonObject item{
          {"currency",
           JsonObject{{"id", 10000 + number}, {"index", index}, {"rarity", std::min(3, index / 3)}}},
          {"unit", JsonObject{{"name", cosmetic.currency}}},
          {"amount", 1}};
      packages.Add(JsonObject{{"id", number},
                              {"name", QStringLiteral("%1 %2").arg(cosmetic.kind).arg(index)},
                              {"price", cosmetic.price},
                              {"items", JsonArray{item}},
                              {"config", JsonObject()}});
    }
  }
  return packages;
}

std::optional<Cosmetic> CosmeticOfPackage(int packageId) {
  return CosmeticNumbered(packageId);
}

std::optional<Cosmetic> CosmeticOfItem(int itemId) {
  return CosmeticNumbered(itemId - 10000);
}

JsonArray Bundles() {
  JsonArray bundles;
  for (int i = 0; i < 12; ++i) {
    // The first six bundles hold Coin, the last six Gem, each half with steps 1 to 6. The contents
    // grow with the square of the step, the price only in proportion: bundle 8 is Gem at step 3,
    // with 50 * 3 * 3 = 450 for 30000.
    const bool gems = i >= 6;
    const int step = i % 6 + 1;
    const JsonObject config{{"bundle_type", gems ? 1 : 0},
                            {"bundle_name", QStringLiteral("%1 %2").arg(gems ? "Gem" : "Coin").arg(step)},
                            {"icon_id", i},
                            {"badge_id", step == 3 ? 2 : 0}};
    bundles.Add(JsonObject{
        {"id", 900 + i},
        {"sku", QStringLiteral("bundle_%1").arg(i)},
        {"name", "bundle"},
        {"config", config},
        {"items", JsonArray{Amount(gems ? "Gem" : "Coin", qint64(gems ? 50 : 5000) * step * step)}},
        {"price", 10000 * step},
        {"priority", i}});
  }
  return bundles;
}

JsonArray Offers() {
  return {};
}

JsonArray PurchasableBoosters() {
  JsonArray boosters;
  for (int i = 1; i <= 3; ++i) {
    // The booster inside is numbered 1 to 3, the package that sells it 951 to 953. All three
    // double Coin and leave experience as it is.
    const JsonObject booster{
        {"id", i},
        {"duration", 3600 * i},
        {"xp_coefficient", 1},
        {"currency_coefficients", JsonArray{JsonObject{{"currency", Currency("Coin")}, {"coefficient", 2}}}}};
    boosters.Add(JsonObject{{"id", 950 + i},
                            {"sku", QStringLiteral("booster_%1").arg(i)},
                            {"price", 20000 * i},
                            {"priority", i},
                            {"boosters", JsonArray{booster}}});
  }
  return boosters;
}

JsonArray MatchTypes() {
  JsonArray types;
  for (const int players : {2, 4})
    for (int arena = 0; arena < 4; ++arena) {
      // Two players in arena 3 make 23, four in arena 0 make 40. EntryCost splits the id with / 10
      // and % 10, which works only while arenas stay below 10.
      const int id = players * 10 + arena;
      const JsonObject prize{{"name", "Rank1_Reward"}, {"amount", Prize(id)}, {"currency", Currency("Coin")}};
      const JsonObject look{{"arena_Index", arena}, {"winner_group_xp", 10}};
      types.Add(
          JsonObject{{"id", id},
                     {"entry_cost", JsonObject{{"amount", EntryCost(id)}}},
                     {"re_roll_cost", Amount("Gem", 2)},
                     {"re_roll_secondary_cost", Amount("TokenReroll", 1)},
                     {"max_player", players},
                     {"rewards", JsonArray{JsonObject{{"package", JsonObject{{"items", JsonArray{prize}}}}}}},
                     {"xp", Experience(id)},
                     {"priority", arena},
                     {"json_config", JsonArray{Section("InterfaceData", look)}},
                     {"group_xp_coefficient", 1}});
    }
  return types;
}

// Known ids are 20 to 23 and 40 to 43; 42 costs 2000. The arena is tested before fees is read, and
// a negative remainder can't get that far, since the quotient must be 2 or 4.
qint64 EntryCost(int matchType) {
  constexpr qint64 fees[] = {100, 500, 2000, 10000};
  const int arena = matchType % 10;
  return (matchType / 10 == 2 || matchType / 10 == 4) && arena < 4 ? fees[arena] : -1;
}

// The stakes of all players less a tenth: 42 gives 2000 * 4 * 9 / 10 = 7200. Multiplying comes
// first because 9 / 10 alone is 0 in whole numbers. An unknown arena's -1 becomes a prize of 0.
qint64 Prize(int matchType) {
  return std::max<qint64>(0, EntryCost(matchType)) * (matchType / 10) * 9 / 10;
}

// Looks at the arena alone, 20 for the first and 80 for the fourth, and doesn't check that the id
// exists.
int Experience(int matchType) {
  return 20 * (matchType % 10 + 1);
}

JsonObject LiveReactions() {
  JsonArray results;
  const char* tokens[] = {"TokenBomb",  "TokenEgg",      "TokenFlower",
                          "TokenHeart", "TokenBoxerHit", "TokenTomato"};
  for (int i = 1; i <= 6; ++i)
    results.Add(JsonObject{
        {"id", i}, {"index", i}, {"cost", Amount(tokens[i - 1], 1)}, {"secondary_cost", Amount("Coin", 50)}});
  return {{"results", results}};
}

JsonArray Levels() {
  JsonArray levels;
  for (int level = 1; level <= 50; ++level)
    levels.Add(JsonObject{{"name", level}, {"start_point", (level - 1) * 100}});
  return levels;
}

// Each group has its own range of ids so that none meet: 11 to 17 for daily logins, 107 to 130 for
// active days, 202 to 250 for levels, 301 to 303 for ranks. EmailReward follows with 400.
JsonArray CustomRewards() {
  JsonArray rewards{Reward(1, "AD_Reward", "Gem", 1), Reward(2, "WelcomeBack_Reward", "Coin", 1000),
                    Reward(4, "PhoneNumberLinkReward", "Gem", 10)};
  for (int day = 1; day <= 7; ++day)
    rewards.Add(Reward(10 + day, QStringLiteral("DailyLoginReward_%1").arg(day), "Coin", qint64(100) * day));
  for (const int day : {7, 14, 30})
    rewards.Add(Reward(100 + day, QStringLiteral("DaysActiveReward_%1").arg(day), "Gem", day));
  for (int level = 2; level <= 50; ++level)
    rewards.Add(
        Reward(200 + level, QStringLiteral("ProgressReward_%1").arg(level), "Coin", qint64(50) * level));
  // Whole division makes this 40, 20 and 13 Gem.
  for (int rank = 1; rank <= 3; ++rank)
    rewards.Add(
        Reward(300 + rank, QStringLiteral("GroupMonthlyLeaderboardRank_%1").arg(rank), "Gem", 40 / rank));
  return rewards;
}

JsonArray EmailReward() {
  return {Reward(400, "EmailSync", "Gem", 10)};
}

JsonArray PeriodicRewards() {
  return {JsonObject{{"id", 500},
                     {"name", "Daily"},
                     {"interval", "1 00:00:00"},
                     {"package_items", JsonArray{Amount("Coin", 200)}}}};
}

JsonArray LuckyWheels() {
  // Slots 4 and 8 hold Gem, the others Coin that grow with the slot. On wheel 2, worth 5, slot 7
  // has id 27 and 5 * 50 * 7 = 1750 Coin.
  const auto wheel = [](int id, const char* name, int worth) {
    JsonArray packages;
    for (int slot = 1; slot <= 8; ++slot)
      packages.Add(JsonObject{{"id", id * 10 + slot},
                              {"items", JsonArray{Amount(slot % 4 == 0 ? "Gem" : "Coin",
                                                         slot % 4 == 0 ? worth : worth * 50 * slot)}}});
    return JsonObject{{"id", id},
                      {"name", name},
                      {"reward_packages", packages},
                      {"cost", Amount("TokenLuckywheel", 1)},
                      {"secondary_cost", Amount("Gem", 5)}};
  };
  return {wheel(1, "FLW", 1), wheel(2, "PLW", 5)};
}

JsonArray SupportPackages() {
  return {};
}

JsonArray Scoreboards() {
  const auto board = [](const char* name, const char* key, int days) {
    const qint64 period = qint64(days) * 24 * 3600;
    // Rounds the time down to a whole number of periods since 1970, so all calls within a period
    // agree on its start with nothing stored. Weeks therefore turn on Thursday at midnight UTC,
    // the weekday of the epoch, and a month is a block of 30 days, not a calendar month.
    const qint64 start = Now() / period * period;
    return JsonObject{{"name", name},
                      {"sorted_set_key", key},
                      {"current_period_start", start},
                      {"current_period_end", start + period},
                      {"rewards", JsonArray()}};
  };
  return {board("Weekly", "weekly", 7), board("Monthly", "monthly", 30), board("Total", "total", 1)};
}

JsonArray InvitationRewards() {
  return {};
}

}  // namespace Catalogue
