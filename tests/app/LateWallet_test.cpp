/*
 * Checks that coins won while the profile call was cut off still reach the shown wallet, and that
 * many requests for an update do not multiply the calls. The fixture refreshes first and then cuts
 * the path, so the server is 360 coins ahead of the client.
 */
#include "backend/session/OwnProfile.h"
#include "tests/app/OnlineFixture.h"

// What has changed at the server while nothing came through.
struct LateWallet : OnlineFixture {
  const QString path = "api/player/" + Account()->Id() + "/";
  qint64& coins = server.backend().accounts.Numbered(Account()->Id().toInt())->wallet["Coin"];

  LateWallet() {
    EXPECT_TRUE(QCoro::waitFor(Profile()->Refresh()));
    server.Disturb(path, {.cut = true, .times = 1000});
    coins += 360;  // a match was won
  }
  static qint64 ShownCoins() { return Account()->wallet->GetCurrency(CurrencyType::Coin); }
};

TEST_F(LateWallet, IsLookedForWhateverIsBookedMeanwhile) {
  QCoro::waitFor(coordinator.UpdateProfileData());
  Pass(12);
  // Booking nothing leaves the balance alone, but it must not pass for the missing update and end
  // the search.
  Profile()->Book(CurrencyType::Coin, 0);
  server.Calm();
  EXPECT_TRUE(Until([&] { return ShownCoins() == coins; }));
}

TEST_F(LateWallet, IsAskedForByOneLookAtATime) {
  const auto asked = [&](int screens) {
    for (int i = 0; i < screens; ++i) QCoro::waitFor(coordinator.UpdateProfileData());
    server.seen.clear();
    Pass(30);
    return server.CountSeen(path);
  };
  const int byOne = asked(1);
  EXPECT_GT(byOne, 0);
  // Five requests may cost at most one call more than a single one in the same 30 s.
  EXPECT_LE(asked(5), byOne + 1);
}
