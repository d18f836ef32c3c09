/*
 * Plays a signed-in guest through the local backend's shops, rewards, events and boards. Most
 * questions go through the game's own request classes, while the tests reach into server.backend()
 * to open offers, fill purses or move an event on, and then compare what the game is told with
 * what the account holds. Both sides share the one account that Player() looks up. Purchases for
 * money skip the request classes: Pay() hands them straight to the backend's routes.
 */
#include <gmock/gmock.h>

#include "backend/requests/Boosters.h"
#include "backend/requests/Codes.h"
#include "backend/requests/Configuration.h"
#include "backend/requests/Cosmetics.h"
#include "backend/requests/Leaderboards.h"
#include "backend/requests/LuckyWheels.h"
#include "backend/requests/Offers.h"
#include "backend/requests/OnlineEvents.h"
#include "backend/requests/PeriodicRewards.h"
#include "backend/requests/RewardLists.h"
#include "backend/requests/Supporters.h"
#include "tests/backend/BackendFixture.h"

using testing::Contains;
using testing::ElementsAre;

// What is sold, held and won at the backend that the game is played against at home.
struct LocalSeasonTest : BackendFixture {
  // The flags are set before a test body runs. With events held but no state chosen, the event
  // starts as Upcoming, which the tournament test counts on. If the guest can't be registered, the
  // assertion keeps the test body from running.
  void SetUp() override {
    ASSERT_TRUE(RegisterGuest());
    server.backend().offers.areOpen = true;
    server.backend().events.areHeld = true;
    server.backend().configuration.hasNews = true;
  }

  // The reference is to the server's own account, so a wallet changed through it is what later
  // requests find.
  PlayerAccount& Player() {
    return *server.backend().accounts.Numbered(Find<AccountManager>()->Id().toInt());
  }
  int orders = 0;
  // The order number goes up with each call, so when a repeated sku gets 409, a reused order can't
  // be the reason.
  int Pay(const QString& sku) {
    const QString token = "Bearer " + Accounts::Token(Player(), "access", 60);
    const JsonObject body{{"sku", sku}, {"order", QString::number(++orders)}};
    return server.backend()
        .routes.Handle({"POST", server.Address() + "api/stand_in/purchase/", body.ToJsonString(), token})
        .status;
  }
};

// A status of 200 also says that the game could read the answer, because an unreadable one ends as
// 501. EXPECT lets the remaining lists be asked for after one has failed.
TEST_F(LocalSeasonTest, TheGameReadsEveryList) {
  EXPECT_EQ(Await<GetGameConfigurationRequest>(false)->status, 200);
  for (const PackageType type : {PackageType::Avatar, PackageType::Sticker, PackageType::Chatpack})
    EXPECT_EQ(Await<GetPackagesRequest>(type)->status, 200) << int(type);
  for (const PackageType type :
       {PackageType::Dice, PackageType::Board, PackageType::Piece, PackageType::Banner, PackageType::Frame})
    EXPECT_EQ(Await<GetCosmeticsPackagesRequest>(type)->status, 200) << int(type);
  EXPECT_EQ(Await<GetPurchasableBoosterRequest>()->status, 200);
  EXPECT_EQ(Await<GetCustomRewardListRequest>()->status, 200);
  EXPECT_EQ(Await<GetProgressionRewardListRequest>()->status, 200);
  EXPECT_EQ(Await<GetEmailSyncRewardRequest>()->status, 200);
  EXPECT_EQ(Await<GetPeriodicRewardsListRequest>()->status, 200);
  EXPECT_EQ(Await<GetReferralListRequest>()->status, 200);
  EXPECT_EQ(Await<GetAllLuckyWheelsRequest>()->status, 200);
  EXPECT_EQ(Await<GetLuckyWheelState>()->status, 200);
}

TEST_F(LocalSeasonTest, TheOperatorsWriteInThePlayersLanguage) {
  const std::pair<const char*, const char*> titles[] = {
      {"ar", "هدية الترحيب"}, {"fa", "هدیه‌ی خوش‌آمد"}, {"en", "Welcome gift"}};
  // Each pass sets the language first and then fetches. The announcement under the same key must
  // come out with the new title in place of the previous one.
  for (const auto& [language, title] : titles) {
    Localization::Instance().language = language;
    ASSERT_EQ(Await<GetGameConfigurationRequest>(false)->status, 200);
    EXPECT_EQ(Find<GameConfigurationManager>()->PublicDeveloperAnnouncements.At("welcome_gift").Title, title);
  }
}

TEST_F(LocalSeasonTest, PacksAreTakenInTheirOrderAndPaidForOnce) {
  const auto offers = Await<GetSpecialOfferRequest>();
  ASSERT_EQ(offers->status, 200);
  ASSERT_TRUE(offers->answer->specialOfferTimeBased && offers->answer->welcomeOfferTimeBased);
  // This refers into the answer, so offers has to stay alive through the loop.
  const RollingOfferData& rolling = offers->answer->rollingOfferTimeBased.value();
  QList<int> statuses;
  for (const RollingOfferPackData& pack : rolling.packs) {
    // The paid packs share one sku, so what Pay() buys depends on how far the player has come, and
    // the loop must keep the list's order. Trying a paid pack for free must throw and leave it to
    // be bought.
    if (pack.purchasable) {
      EXPECT_THROW(server.backend().offers.TakeFreePack(Player(), rolling.name), RealtimeError);
      statuses += Pay(rolling.sku);
    } else {
      server.backend().offers.TakeFreePack(Player(), rolling.name);
    }
  }
  // Two entries also fix the number of paid packs in the list at two.
  EXPECT_THAT(statuses, ElementsAre(200, 200));
  // The whole balance is compared, 173 gems, so a pack of gems granted twice or left out would
  // show.
  EXPECT_EQ(Player().wallet["Gem"], 20 + 30 + 3 + 120);
  // With the last pack taken, the sku is still known but has nothing left to sell, hence 409 and
  // not 404.
  EXPECT_EQ(Pay(rolling.sku), 409);
  const auto boosters = Await<GetActiveBoostersRequest>();
  EXPECT_TRUE(boosters->answer->ActiveBoosters.Contains(BoosterType::Purchasable));
}

TEST_F(LocalSeasonTest, WhatMoneyBoughtIsThereAtOnce) {
  EXPECT_EQ(Pay("bundle_0"), 200);
  // The account is read at the server with no request in between, so the coins must be there when
  // Pay() returns.
  EXPECT_EQ(Player().wallet["Coin"], 7000);
  EXPECT_EQ(Pay("booster_1"), 200);
  EXPECT_TRUE(Player().boosters.contains("NORMAL"));
  EXPECT_EQ(Pay("bundle_99"), 404);
}

TEST_F(LocalSeasonTest, ATournamentRunsThroughItsStates) {
  using State = server::Events::State;
  server::Events& events = server.backend().events;
  EXPECT_EQ(events.Now(), State::Upcoming);
  // Read while the event is still Upcoming; its ID is then used in all later states.
  const OnlineEventData event = Await<GetListOfOnlineEventsRequest>()->answer->CashRewardEventData.value();
  // The state is set by hand, so no time has to pass.
  events.held = State::Active;
  EXPECT_EQ(Await<JoinOnlineEventByIDRequest>(event.ID)->status, 200);
  EXPECT_EQ(Await<JoinOnlineEventByIDRequest>(event.ID)->status, 409);
  EXPECT_THAT(Await<GetListJoinedOnlineEventsRequest>()->answer->JoinedOnlineEventIDs, ElementsAre(event.ID));
  EXPECT_TRUE(Await<GetActiveBoostersRequest>()->answer->ActiveBoosters.Contains(BoosterType::Algorithmic));
  events.Score(Player(), true, 2);
  EXPECT_EQ(Player().wallet["CRC"], 25);  // ten, doubled, and five for the friend

  events.held = State::Finished;
  const auto results = Await<GetOnlineEventResultsRequest>(event.ID)->answer;
  EXPECT_THAT(results->lotteryWinners, Contains(Find<AccountManager>()->Id()));
  // The score arrives as text and equals the 25 CRC in the purse.
  EXPECT_EQ(results->ranking.first().score, "25");
}

TEST_F(LocalSeasonTest, ABoardShowsTheBestThirtyAndWhoLooks) {
  // These accounts get 100 to 131 and the player gets 1, which makes 33 in all. The board's thirty
  // rows therefore run from 131 down to 102, and the player's rank of 33 has to be told apart from
  // the rows.
  for (int i = 0; i < 32; ++i) server.backend().accounts.Create({}).Learn(100 + i);
  Player().Learn(1);
  const auto boards = Await<GetLeaderboardListRequest>()->answer;
  Find<GameConfigurationManager>()->WeeklyLeaderboardSetKey = boards->weeklySortedSetKey;
  EXPECT_EQ(boards->weeklyTopThreeLeaderboardRewards.Size(), 3);
  EXPECT_FALSE(boards->cashRewardSortedSetKey.isEmpty());
  // The board request reads the user model: with an empty one it ends with status 0 and no board.
  Find<AccountManager>()->userModel->velmoraNumericId = Find<AccountManager>()->Id();
  const auto board = Await<GetLeaderboardRequest>(LeaderboardType::PlayersWeekly);
  ASSERT_EQ(board->status, 200);
  EXPECT_EQ(board->answer->ranking.size(), 30);
  EXPECT_EQ(board->answer->ranking.first().score, "131");
  EXPECT_EQ(board->answer->selfRank, "33");
  EXPECT_EQ(board->answer->topThreeLeaderboardRewards.Size(), 3);
}

TEST_F(LocalSeasonTest, ASupporterIsSeenOnceTheMessageWasRead) {
  Clock().SetUtcNow(QDateTime::currentDateTimeUtc());
  const SupportPlanPackage package =
      Await<GetListSupportPackagesRequest>()->answer->supportPlanPackageDictionary.Values().first();
  // The purse holds the price of exactly one package, so the second purchase must fail with 402.
  Player().wallet["SupportPlanPackage"] = package.CostAmount;
  EXPECT_TRUE(Await<PurchaseSupportPackageRequest>(package.Id)->answer->isPurchaseSucceeded);
  EXPECT_EQ(Await<PurchaseSupportPackageRequest>(package.Id)->status, 402);
  const SupportPlan plan =
      Await<GetListSelfPlayerSupportPlansRequest>()->answer->supportPlanDictionary.Values().first();
  EXPECT_FALSE(plan.Used);
  // The message is a string that itself holds JSON, while social_links is a real object.
  const JsonObject body{{"message", R"({"title":"t","text":"x"})"}, {"social_links", JsonObject()}};
  EXPECT_TRUE(Await<UseSupportPlanRequest>(plan.Id, body)->answer->isUseSupportSucceeded);
  // Asks the server anew on each call, so the same question can be put before and after the clock
  // moves.
  const auto shown = [] {
    return Await<GetListTopSupportersRequest>(1, 30)->answer->supporterInfoDataDictionary.Size();
  };
  EXPECT_EQ(shown(), 0);
  Clock().Advance(10);
  EXPECT_EQ(shown(), 1);
}

TEST_F(LocalSeasonTest, AFriendsCodeRewardsBoth) {
  PlayerAccount& inviter = server.backend().accounts.Create("another");
  const auto used = Await<ReferralCodeUseRequest>(inviter.velmoraId);
  ASSERT_EQ(used->status, 200);
  EXPECT_EQ(used->answer->rewards.first().bundleReward.amount, 5);
  EXPECT_EQ(inviter.wallet["Coin"], 2200);
  // The player has used a code by now, yet the player's own code gets 403 and an unknown one 404.
  // Those two cases are not hidden behind the 400 for a second use.
  EXPECT_EQ(Await<ReferralCodeUseRequest>(inviter.velmoraId)->status, 400);
  EXPECT_EQ(Await<ReferralCodeUseRequest>(Player().velmoraId)->status, 403);
  EXPECT_EQ(Await<ReferralCodeUseRequest>("velmora-5")->status, 404);
}

TEST_F(LocalSeasonTest, AWheelIsPaidWithATokenFirst) {
  // Both means of payment are at hand, so the spin shows which one is taken first.
  Player().wallet["TokenLuckywheel"] = 1;
  Player().wallet["Coin"] = 500;
  const auto spin = [](const char* wheel) { return Await<SpinLuckyWheelRequest>(wheel)->status; };
  EXPECT_EQ(spin("2"), 200);
  EXPECT_EQ(Player().wallet["TokenLuckywheel"], 0);
  // No coins may be charged, but the prize may add some, so the balance is only held to a lower
  // bound.
  EXPECT_GE(Player().wallet["Coin"], 500);
  EXPECT_EQ(spin("1"), 200);
  EXPECT_EQ(spin("1"), 400) << "free once a day";
}
