/*
 * Buys a die with coins while the line to the server is disturbed, and checks that the player pays
 * once and learns the true end. Buy starts a purchase without waiting, and EndOf runs the event
 * loop until its end is known. The server's account, reached by Player, is the truth here; the
 * client's copy, read by IsOwned, has to catch up with it through the profile.
 */
#include "backend/session/Spending.h"

#include "backend/requests/Cosmetics.h"
#include "tests/backend/BackendFixture.h"

namespace {

// A die for 200 coins.
struct SpendingTest : BackendFixture {
  static constexpr const char* purchase = "api/player/purchase_with_out_cash/";
  static constexpr int die = 2;
  PackageData package;

  void SetUp() override {
    ASSERT_TRUE(RegisterGuest());
    const auto dice = Await<GetCosmeticsPackagesRequest>(PackageType::Dice);
    ASSERT_EQ(dice->status, 200);
    package = dice->answer->packages.At(die);
  }
  static bool IsOwned() { return Account()->userModel->dices.contains(die); }
  PlayerAccount& Player() { return *server.backend().accounts.Numbered(Account()->Id().toInt()); }

  std::shared_ptr<std::optional<Settled>> Buy() {
    const auto end = std::make_shared<std::optional<Settled>>();
    // The lambda captures nothing because it is gone after this statement, while the coroutine
    // runs on. Parameters are copied into the coroutine, so the number and the shared result live
    // as long as it does.
    [](int id, auto end) -> QCoro::Task<> {
      *end = co_await Spend("package " + QString::number(id),
                            std::make_shared<PurchaseWithoutCashRequest>(id), InProfile(IsOwned));
    }(package.id, end);
    return end;
  }
  static Ending EndOf(const std::shared_ptr<std::optional<Settled>>& end) {
    EXPECT_TRUE(Until([&] { return end->has_value(); }));
    // After a wait in vain there is no value; the default keeps the test from reading an empty
    // optional.
    return end->value_or(Settled()).ending;
  }
};

}  // namespace

// Each case is tried again once the line is good.
TEST_F(SpendingTest, ALostAnswerIsNoRefusal) {
  using Disturbance = LocalServer::Disturbance;
  // What differs is whether the server did the work before the line was cut. The client sees the
  // same silence both times and has to ask the profile.
  const Disturbance none{.times = 0}, lostBefore{.cut = true}, lostAfter{.cut = true, .carriedOut = true};
  const struct {
    const char* what;
    Disturbance purchase, profile;
    Ending first;
    int sent;
  } cases[]{
      {"refused", {.status = 402}, none, Ending::Refused, 2},
      {"a hotel's page", {.status = 402, .body = " <html>"}, none, Ending::Unknown, 2},
      {"lost before the work", lostBefore, none, Ending::Unknown, 2},
      {"lost after it", lostAfter, none, Ending::Done, 2},
      {"a proxy's error after it", {.status = 502, .carriedOut = true}, none, Ending::Done, 2},
      {"the truth is lost, too", lostAfter, {.cut = true, .times = 99}, Ending::Unknown, 1},
  };
  for (const auto& [what, disturbedPurchase, disturbedProfile, first, sent] : cases) {
    SCOPED_TRACE(what);
    // Each case starts without die 2 and with 1000 coins, whatever the case before left behind.
    Player().owned["dice"] = {1};
    const qint64 coins = Player().wallet["Coin"] = 1000;
    server.seen.clear();
    server.Disturb(purchase, disturbedPurchase);
    server.Disturb("api/player/" + Account()->Id(), disturbedProfile);
    EXPECT_EQ(EndOf(Buy()), first);
    server.Calm();
    // In the last case the die was paid for but the profile couldn't be read. This second try
    // finds it owned and sends no purchase, hence 1 in the table.
    EndOf(Buy());
    EXPECT_EQ(server.CountSeen(purchase), sent);
    // Paid once, however many purchases were sent: at a price of 200, 800 coins are left.
    EXPECT_EQ(Player().wallet["Coin"], coins - package.price);
    EXPECT_TRUE(Until([] { return IsOwned(); }));
    EXPECT_EQ(Account()->wallet->GetCurrency(CurrencyType::Coin), Player().wallet["Coin"]);
  }
}

TEST_F(SpendingTest, WhoWantsTheSameWaitsForItsEnd) {
  server.Disturb(purchase, {.delay = 100});
  // Both start before the delayed answer can arrive, so the second has a running purchase to join.
  const auto first = Buy(), second = Buy();
  EXPECT_EQ(EndOf(second), Ending::Done);
  EXPECT_EQ(EndOf(first), Ending::Done);
  EXPECT_EQ(server.CountSeen(purchase), 1);
}

// The answer to an older question comes last.
TEST_F(SpendingTest, AnOlderProfileTakesNothingBack) {
  server.Disturb("api/player/" + Account()->Id(), {.delay = 100});
  Profile()->Refresh();
  // Lets the first question reach the server before the purchase; its answer, still without the
  // die, is held back.
  Pass(0.1);
  ASSERT_EQ(EndOf(Buy()), Ending::Done);
  Profile()->Refresh();
  ASSERT_TRUE(Until([] { return IsOwned(); }));
  Pass(10);
  EXPECT_TRUE(IsOwned());
}

TEST_F(SpendingTest, AnotherPlayersProfileIsRefused) {
  const QString own = Account()->Id();
  const PlayerAccount& other = server.backend().accounts.Create("other");
  server.Disturb("api/player/" + own, {.status = 200, .body = server::Profiles::Of(other).ToJsonString()});
  Profile()->Refresh();
  Pass(1);
  EXPECT_EQ(Account()->Id(), own);
}
