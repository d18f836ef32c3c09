/*
 * Feeds answers to the response classes, partly as hand-written JSON and partly through the local
 * server, and checks what the game makes of them. Some constructors only fill their own fields,
 * while others also write into shared services such as GameConfigurationManager and
 * UtilityService, so several tests look there after building a response. The tests that use the
 * server disturb one path and compare the status told to the caller with the number of requests
 * seen. Settings in build take effect through StartServices(), which therefore follows them.
 */
#include <gmock/gmock.h>

#include "backend/ServerConfigFile.h"
#include "backend/requests/Boosters.h"
#include "backend/requests/Configuration.h"
#include "backend/requests/Cosmetics.h"
#include "backend/requests/Leaderboards.h"
#include "backend/requests/LuckyWheels.h"
#include "backend/requests/Matches.h"
#include "backend/requests/OnlineEvents.h"
#include "backend/requests/PeriodicRewards.h"
#include "backend/requests/Profile.h"
#include "backend/requests/RewardLists.h"
#include "backend/requests/Supporters.h"
#include "engine/GlobalVariables.h"
#include "tests/backend/BackendFixture.h"

using testing::ElementsAre;
using testing::IsEmpty;

struct RequestsTest : BackendFixture {
  void SetUp() override { ASSERT_TRUE(RegisterGuest()); }
  // Builds a response straight from text, with no server involved. R has to be constructible from
  // a JSON node alone.
  template <class R>
  static R Read(const char* json) {
    return R(JsonNode::ParseJsonString(json));
  }
};

// index, price, currency
static JsonNode Cosmetic(int index, int price, const char* unit, const JsonNode& config = JsonObject()) {
  const JsonObject item{{"currency", JsonObject{{"index", index}, {"rarity", 1}, {"id", 90 + index}}},
                        {"unit", JsonObject{{"name", unit}}}};
  return JsonObject{
      {"id", 100 + index}, {"name", "x"}, {"price", price}, {"items", JsonArray{item}}, {"config", config}};
}

TEST_F(RequestsTest, AvatarsStandInTheOrderOfTheShop) {
  // Avatars 1 and 2 lead whatever they cost. Then come those for gems by price, 3 and 8 at 3 gems
  // and 4 at 7, and after them those for coins, 12 at 15 and 9 at 40. At the same price the lower
  // index goes first, although 8 arrives before 3. Number 5 drops out because "gem" isn't "Gem".
  const JsonArray avatars{Cosmetic(9, 40, "Coin"), Cosmetic(2, 7, "Gem"),   Cosmetic(12, 15, "Coin"),
                          Cosmetic(4, 7, "Gem"),   Cosmetic(1, 99, "Coin"), Cosmetic(8, 3, "Gem"),
                          Cosmetic(5, 1, "gem"),   Cosmetic(3, 3, "Gem")};
  EXPECT_THAT(CosmeticPackagesResponse(PackageType::Avatar, avatars).packages.Keys(),
              ElementsAre(1, 2, 3, 8, 4, 12, 9));
  // A list with avatar 1 alone is refused as a whole.
  EXPECT_THROW(CosmeticPackagesResponse(PackageType::Avatar, JsonArray{Cosmetic(1, 1, "Coin")}), JsonError);
}

TEST_F(RequestsTest, APackagesSettingsSayHowItIsGot) {
  const JsonObject offer{
      {"cosmeticPurchaseState", 2}, {"source-panel", "Popup_Referral"}, {"description", "d"}};
  const JsonObject unnamed{{"source-panel", "Popup_Referral"}, {"description", "d"}};
  // packages is keyed by the index, which is 1 for this cosmetic.
  const auto state = [](PackageType type, const JsonNode& config) {
    return CosmeticPackagesResponse(type, JsonArray{Cosmetic(1, 1, "Coin", config)})
        .packages[1]
        .cosmeticPurchaseState;
  };
  EXPECT_EQ(state(PackageType::Dice, offer), CosmeticPurchaseState::OfferOnly);
  // The same settings give another result for a board: the number 2 counts for dice but not here.
  EXPECT_EQ(state(PackageType::Board, offer), CosmeticPurchaseState::NonPurchasable);
  EXPECT_EQ(state(PackageType::Banner, unnamed), CosmeticPurchaseState::NonPurchasable);
  // An explicit null takes the place of the default empty object and leaves the package for sale.
  EXPECT_EQ(state(PackageType::Banner, JsonNode()), CosmeticPurchaseState::Purchasable);
  // Dice need the number, so settings without it are an error and not a default.
  EXPECT_THROW(state(PackageType::Dice, unnamed), JsonError);
}

TEST_F(RequestsTest, AConfigurationAppliesWhatComesBeforeItsFault) {
  build->market = Market::Myket;
  build->clientVersionCode = 15;
  StartServices();
  // leaderboard_timestamp is left out at first. The shop's date is 7 and the others are 1, so it
  // can be recognised later.
  JsonObject dates{{"level_timestamp", "1"},
                   {"social_config_timestamp", "1"},
                   {"live_reaction_timestamp", "1"},
                   {"lucky_wheel_timestamp", "1"},
                   {"support_plan_package_timestamp", "1"},
                   {"reward_package_timestamp", "1"},
                   {"shop_package_timestamp", "7"}};
  // dates is captured by reference, so the second call includes the date added in between.
  const auto answer = [&] {
    return JsonNode::ParseJsonString(QString(R"([{"server_time": "1800000000", "maintenance_mode": "TRUE",
      "json_config": [
        {"name": "MaintenanceModeConfig_V2", "config": {"maintenances":
          [{"version": 10, "market": "myket", "mode": 1}, {"version": 20, "market": "myket", "mode": 0}]}},
        {"name": "UpdateNotice_V2", "config": {"myket_url": "u", "updates": [
          {"version": 100, "type": "Force", "description": "f", "changes": "", "markets": [" MYKET "]},
          {"version": 200, "type": "notice", "description": "n", "changes": "c", "markets": [" MYKET "]}]}}],
      "model_update_timestamps": %1}])")
                                         .arg(dates.ToJsonString()));
  };
  EXPECT_THROW(GameConfigurationResponse{answer()}, JsonError) << "one date is missing";
  // The constructor writes into the manager as it reads, so the maintenance mode is in place
  // although the constructor threw.
  EXPECT_EQ(Find<GameConfigurationManager>()->MaintenanceMode, MaintenanceMode::MatchLimit);

  dates["leaderboard_timestamp"] = "1";
  const GameConfigurationResponse whole(answer());
  // The action and the text come from different entries: Force from version 100 and "n" from
  // version 200. A forced update stays forced when a milder notice follows. Both entries apply
  // because " MYKET " is matched without regard to case and spaces.
  EXPECT_EQ(whole.UpdateData.action, UpdateAction::Force);
  EXPECT_EQ(whole.UpdateData.descriptionText, "n");
  const auto& known = Find<UtilityService>()->ServerModelChangeDates;
  // The single shop date is kept under a separate key for a package type, here with Avatar added.
  // Piece gets no such entry.
  EXPECT_EQ(known.Get("shop_package_timestampAvatar"), "7");
  EXPECT_FALSE(known.Contains("shop_package_timestampPiece"));
}

TEST_F(RequestsTest, AnUnreadableCachedAnswerIsAskedForAgain) {
  // With a change date known, the first answer is stored and the second request is served from the
  // cache, so the server sees one.
  Find<UtilityService>()->ServerModelChangeDates["level_timestamp"] = "1";
  ASSERT_EQ(Await<GetLevelListRequest>()->status, 200);
  ASSERT_EQ(Await<GetLevelListRequest>()->status, 200);
  EXPECT_EQ(server.CountSeen("api/level/"), 1);
  for (const char* junk : {"{", "<html>Welcome to our network</html>"}) {
    // Overwrites the stored answer. The next request must notice, ask the server and store a good
    // answer, which then serves the request after it. That makes one request seen and not two.
    Find<UtilityService>()->SaveResponseToCache("level_timestamp", junk);
    server.seen.clear();
    EXPECT_FALSE(Await<GetLevelListRequest>()->answer->levels.IsEmpty());
    ASSERT_EQ(Await<GetLevelListRequest>()->status, 200);
    EXPECT_EQ(server.CountSeen("api/level/"), 1) << junk;
  }
}

TEST_F(RequestsTest, EachFailureIsToldOnce) {
  server.Disturb("api/level/", {.status = 200, .body = "<html>"});
  // The transfer itself worked, so the caller gets 501 for a body that can't be read, and not 200.
  EXPECT_EQ(Await<GetLevelListRequest>()->status, 501);
  server.Disturb("api/level/", {.status = 404});
  EXPECT_EQ(Await<GetLevelListRequest>()->status, 404);
  // A read is sent again after a broken connection, so one cut wouldn't make it fail. Five are
  // more than it tries.
  server.Disturb("api/level/", {.cut = true, .times = 5});
  const auto cut = Await<GetLevelListRequest>();
  // Leaves time for a second callback, which would raise calls to 2.
  Pass(0.5);
  EXPECT_EQ(cut->calls, 1);
  EXPECT_EQ(cut->status, 0);
  // This id would turn the path into another one. The request ends with 0, and the wheel's path
  // isn't reached.
  EXPECT_EQ(Await<GetOtherProfileRequest>("7/../../lucky_wheel/1/spin")->status, 0);
  EXPECT_EQ(server.CountSeen("api/lucky_wheel"), 0);
  // Done last, because it takes the signed-in user away from whatever follows.
  Find<AccountManager>()->userModel = std::make_shared<User>();
  EXPECT_EQ(Await<GetLeaderboardRequest>(LeaderboardType::PlayersWeekly)->status, 0) << "nobody is signed in";
}

TEST_F(RequestsTest, AServerThatMovedIsFoundOnce) {
  LocalServer files;  // it answers any path with 404 but what it is told
  build->serverConfigAddress = files.Address();
  build->productionEnvironment = ProductionEnvironment::DomesticProduction;
  files.Disturb(
      "Domestic-Server-Config.txt",
      {.status = 200, .body = QStringLiteral(R"({"base_mw_server_url": "%1"})").arg(server.Address())});
  StartServices();

  // A dead address: the request fails there, the configuration file names the real server, and the
  // request is then answered by it.
  Find<GameConfigurationManager>()->ServerURL = "http://127.0.0.1:1/";
  EXPECT_EQ(Await<GetLevelListRequest>()->status, 200);
  EXPECT_EQ(files.seen.size(), 1);
  // The address is broken again, but the file has been asked for once already, so this time the
  // failure goes to the caller.
  Find<GameConfigurationManager>()->ServerURL = "http://127.0.0.1:1/";
  EXPECT_EQ(Await<GetLevelListRequest>()->status, 0);
  EXPECT_EQ(files.seen.size(), 1);
}

TEST_F(RequestsTest, ArenasAreSortedAndUnknownOnesLeftOut) {
  // The reroll cost is null while its secondary cost is set, and the prize is the amount of the
  // item named Rank1_Reward.
  const auto arena = [](int id, int players, int priority, const char* config) {
    return QStringLiteral(R"({"id": %1, "entry_cost": {"amount": 100}, "re_roll_cost": null,
      "re_roll_secondary_cost": {"currency": {"name": "Coin"}, "amount": 9}, "max_player": %2,
      "rewards": [{"package": {"items": [{"name": "Rank1_Reward", "amount": 180, "currency": {"name": "Coin"}}]}}],
      "xp": 5, "priority": %3, "group_xp_coefficient": 1, "json_config": [{"name": "InterfaceData", "config": %4}]})")
        .arg(id)
        .arg(players)
        .arg(priority)
        .arg(config);
  };
  const char* known = R"({"enumType": 5, "winner_group_xp": 1})";
  const char* unknown = R"({"arena_Index": 9, "winner_group_xp": 1})";
  const MatchListResponse list(
      JsonNode::ParseJsonString("[" +
                                QStringList{arena(1, 3, 3, known), arena(2, 4, 1, known),
                                            arena(3, 4, 1, known), arena(4, 2, 1, unknown)}
                                    .join(",") +
                                "]"));
  // The one arena for two players has the unknown settings, so nothing is left for this list.
  EXPECT_THAT(list.arenaItemsTwoPlayer, IsEmpty());
  // The arena for three players is counted among those for four.
  ASSERT_EQ(list.arenaItemsFourPlayer.size(), 3);
  // Lower priority numbers come first, and equal ones keep the order of the answer: 2 and 3 with
  // priority 1, then 1 with priority 3.
  EXPECT_EQ(list.arenaItemsFourPlayer[0].id, 2);
  EXPECT_EQ(list.arenaItemsFourPlayer[2].prize, 180);
  // The missing first cost is replaced by 2 gems, and the secondary cost of 9 coins follows it.
  EXPECT_THAT(list.rerollCost->bundleCosts,
              ElementsAre(BundleCost{CurrencyType::Gem, 2}, BundleCost{CurrencyType::Coin, 9}));
}

TEST_F(RequestsTest, ARerollPaysWhatGoesBeyondTheLowestPrice) {
  // The number of players picks the list and the index picks the arena in it, so both are set
  // before a path is built. Here they lead to the arena with id 12.
  GlobalVariables::playerNumber = 4;
  GlobalVariables::SetCurrentArenaIndex(0);
  ArenaItemData arena;
  arena.id = 12;
  Find<GameConfigurationManager>()->ArenaItemsFourPlayer = {arena};
  // The lowest price is 2 gems, so an offer of 7 adds a fee of 7 - 2 = 5. A token has no such
  // part, and the fee is left out.
  EXPECT_EQ(RerollRequest({CurrencyType::Gem, 7}).Path(),
            "api/player/re_roll/?match_type=12&&additional_fee=5");
  EXPECT_EQ(RerollRequest({CurrencyType::TokenReroll, 1}).Path(), "api/player/re_roll/?match_type=12");
}

TEST_F(RequestsTest, RewardListsKeepTheFirstOfADayAndTheLastOfARank) {
  // The number at the end of a name is the key. The two lists treat a repeated key differently:
  // the daily list keeps id 1, the monthly one replaces 3 with 4. The monthly entries also do
  // without boosters and config.
  const auto list = Read<GetCustomRewardListResponse>(R"([
    {"id": 1, "name": "DailyLoginReward_1", "items": [{"currency": {"name": "Coin", "index": 0}, "amount": 5}],
     "boosters": [{"duration": 5399}], "config": {"show_chest": true}},
    {"id": 2, "name": "DailyLoginReward_1", "items": [], "boosters": [], "config": {"show_chest": false}},
    {"id": 3, "name": "GroupMonthlyLeaderboardRank_2", "items": []},
    {"id": 4, "name": "GroupMonthlyLeaderboardRank_2", "items": []}])");
  const ClaimableChestReward day = list.dailyLoginRewards.At(1);
  EXPECT_EQ(day.rewardID, "1");
  // The booster follows the one item, hence index 1. Its 5399 seconds are just short of an hour
  // and a half and count as 1.
  EXPECT_EQ(day.bundleRewards[1].bundleReward.amount, 1) << "whole hours";
  EXPECT_EQ(list.groupMonthlyLeaderboardReward.At(2).rewardID, "4");
}

TEST_F(RequestsTest, SupportersAreRankedAndUnapprovedOnesLeftOut) {
  const auto entry = [](int id, int power, const char* date, const char* message) {
    return QStringLiteral(
               R"({"id": %1, "total_power": %2, "approved_date": %3, "player": {"profile_name": "a",
      "velmora_id": "v", "id": 5, "xp": 1, "level": 2, "played_games": 0, "won_games": 0, "total_earned_coins": 0, "relative_win_rate": [], "avatar": {"current": 1},
      "active_cosmetics": {}}, "approved_data": {"message": %4, "social_links": "{}"}})")
        .arg(id)
        .arg(power)
        .arg(date, message);
  };
  // The message is JSON within a JSON string, hence the escaped quotes. The other three are
  // readable JSON but lack the text, have an object for a title, or hold a list.
  const char* good = R"("{\"title\":\"t\",\"text\":\"x\"}")";
  const char* bad = R"("{\"title\":\"t\"}")";
  const char* odd = R"("{\"title\":{\"a\":1},\"text\":\"x\"}")";
  const char* list = R"("[\"title\",\"text\"]")";
  // Entries 4 to 8 have the highest power, 99, so any that slipped through would stand at the top.
  // Number 5 has a good message but no approval date, and in number 8 the message is a list and
  // not a string.
  const GetListTopSupportersResponse board(JsonNode::ParseJsonString(
      "{\"results\": [" +
      QStringList{entry(1, 50, "100", good), entry(2, 80, "90", good), entry(3, 50, "120", good),
                  entry(4, 99, "1", bad), entry(5, 99, "null", good), entry(6, 99, "1", odd),
                  entry(7, 99, "1", list), entry(8, 99, "1", R"(["title", "text"])")}
          .join(",") +
      "]}"));
  // The greater power goes first, 80 before 50. Between equals the later approval leads, 120
  // before 100.
  EXPECT_THAT(board.supporterInfoDataDictionary.Keys(), ElementsAre(2, 3, 1));
}

TEST_F(RequestsTest, SmallAnswersReadAsTheirServerMeansThem) {
  const auto boosters =
      Read<GetActiveBoostersResponse>(R"([{"expiration_time": 0, "updated_time": 0, "booster":
    {"type": "NORMAL_EVENT", "id": 1, "duration": 7200, "xp_coefficient": 2,
     "currency_coefficients": [{"currency": {"name": "Coin"}, "coefficient": 1.5}]}}])");
  ASSERT_TRUE(boosters.ActiveBoosters.Contains(BoosterType::Purchasable));
  // The XP coefficient has its own field in the answer but ends up in the same list, after the
  // currencies.
  EXPECT_EQ(boosters.ActiveBoosters.At(BoosterType::Purchasable).boostedCurrencies.last().type,
            CurrencyType::XP);

  const auto results =
      Read<GetOnlineEventResultsResponse>(R"([{"id": 4, "winners": [], "lottery_winners": []},
    {"id": 9, "winners": [], "lottery_winners": [77]}, {"id": 9, "winners": [], "lottery_winners": []}])");
  // The winner comes from the first entry with id 9. Neither the entry before it nor the repeated
  // id after it, both without winners, hides that.
  EXPECT_THAT(results.lotteryWinners, ElementsAre("77"));

  EXPECT_EQ(Read<SpinLuckyWheelResponse>(R"({"reward": {"id": 7}})").rewardPkgIndex, 7);
  // A spin without a reward reads as index 0 and isn't an error.
  EXPECT_EQ(Read<SpinLuckyWheelResponse>(R"({"reward": null})").rewardPkgIndex, 0);

  const auto rewards =
      Read<PeriodicRewardsListResponse>(R"([{"id": 5, "name": "Daily", "interval": "2 12:30:00",
    "package_items": [{"currency": {"name": "Gems?"}, "amount": 3}]}])");
  const PeriodicRewardRecord daily = rewards.PeriodicRewards.At(PeriodicRewardType::Daily);
  // "2 12:30:00" is two days and twelve and a half hours: 60 hours and 30 minutes, or 217800
  // seconds.
  EXPECT_EQ(daily.timeSpan, (60 * 60 + 30) * 60);
  // The currency's name is unknown, and coins take its place.
  EXPECT_EQ(daily.reward.bundleReward.bundleRewardType, CurrencyType::Coin);
  EXPECT_TRUE(daily.readyToClaim);

  const LeaderboardResponse board(JsonNode::ParseJsonString(R"({"observer": null, "entries": [
    {"rank": 1, "score": 9, "player": {"profile_name": "a", "id": 3, "avatar": {"current": 2},
     "extra_data": {"active_cosmetics": {"9": 4}}}}]})"),
                                  LeaderboardType::PlayersWeekly);
  // Without an observer there is no rank to show, and a dash stands in for it.
  EXPECT_EQ(board.selfRank, "-");
  EXPECT_EQ(board.ranking[0].currentFrame, 4);
}

TEST_F(RequestsTest, OnePlayersOddDataSpoilsNoBoard) {
  // Values of the wrong type, broken JSON in a string and empty ones all lead to frame 1. The row
  // itself must stay, since one player's data may not cost the others their board.
  for (const char* extra :
       {"null", R"("")", R"("{}")", R"("{")", R"("hello")", "[]", R"({"active_cosmetics": null})"}) {
    const QString json = R"({"observer": null, "entries": [{"rank": 1, "score": 9, "player":
      {"profile_name": "a", "id": 3, "avatar": {"current": 2}, "extra_data": %1}}]})";
    const LeaderboardResponse board(JsonNode::ParseJsonString(json.arg(extra)), LeaderboardType::CashReward);
    EXPECT_EQ(board.ranking[0].currentFrame, 1) << extra;
  }
}

TEST_F(RequestsTest, AnEmptyBodyIsAnAnswerWhereNothingIsRead) {
  // An empty body isn't JSON, but this response takes nothing from it, so 200 stays 200. The level
  // list, which has to be read, gets 501 for an unreadable body.
  server.Disturb("api/player/purchase_with_out_cash/", {.status = 200});
  EXPECT_EQ(Await<PurchaseWithoutCashRequest>(7)->status, 200);
}

TEST_F(RequestsTest, AWheelWithoutAReadableTimeMaySpinAtOnce) {
  auto& wheel = Find<GameConfigurationManager>()->luckyWheelDataDictionary[LuckyWheelType::Free];
  // The id is text here and a number in the answer, and the two still have to match.
  wheel.luckyWheelID = "5";
  for (const char* time : {"null", R"("soon")"}) {
    // A valid time is put in before each pass, so an invalid one afterwards shows that the answer
    // cleared it.
    wheel.nextSpinTime = QDateTime::currentDateTime();
    // The object is dropped at once; what counts is that its constructor writes into the manager's
    // wheel.
    GetLuckyWheelStateResponse(
        JsonNode::ParseJsonString(QString(R"([{"lucky_wheel": 5, "next_spin_time": %1}])").arg(time)));
    EXPECT_FALSE(wheel.nextSpinTime.isValid()) << time;
  }
}
