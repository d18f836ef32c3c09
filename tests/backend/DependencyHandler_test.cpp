#include "backend/data/DependencyHandler.h"

#include <gmock/gmock.h>

#include "tests/backend/BackendFixture.h"

struct DependencyHandlerTest : BackendFixture {
  void SetUp() override { ASSERT_TRUE(RegisterGuest()); }

  template <class T>
  static T Wait(QCoro::Task<T> task) {
    std::optional<T> result;
    const auto watch = [&result](QCoro::Task<T> watched) -> QCoro::Task<> {
      result = co_await std::move(watched);
    };
    const auto watching = watch(std::move(task));
    Until([&] { return result.has_value(); });
    return result.value();
  }
};

TEST_F(DependencyHandlerTest, AProfileThatDoesntComeIsToldToo) {
  int updates = 0;
  QObject owner;
  Find<EventBroker>()->WalletUpdated.Add(&owner, [&](const Wallet&) { ++updates; });
  server.Disturb("api/player/", {.status = 500});
  EXPECT_FALSE(Wait(Profile()->Refresh()));
  EXPECT_EQ(updates, 0);
  EXPECT_TRUE(Wait(Profile()->Refresh()));
  EXPECT_EQ(updates, 1);
}

// Whoever won the last tournament isn't a winner of the next one.
TEST_F(DependencyHandlerTest, TheLotteryIsDrawnAnewForEachTournament) {
  const auto account = Find<AccountManager>();
  account->userModel->velmoraNumericId = account->Id();
  server::Events& events = server.backend().events;
  events.areHeld = true;
  for (const auto& [state, isWinner] :
       {std::pair(server::Events::State::Finished, true), {server::Events::State::Active, false}}) {
    events.held = state;
    EXPECT_TRUE(Wait(DependencyHandler::GetCashRewardData()));
    EXPECT_EQ(account->IsLotteryWinner, isWinner);
  }
}

TEST_F(DependencyHandlerTest, OnlyABoosterThatIsHeldIsTold) {
  const auto account = Find<AccountManager>();
  account->ActiveBoosters[BoosterType::GroupMatch].id = 9;
  QList<int> told;
  QObject owner;
  Find<EventBroker>()->BoosterPurchased.Add(
      &owner, [&](const PurchasableBooster& booster) { told.append(booster.id); });
  const auto claim = [&](LocalServer::Disturbance answer, bool alsoWhenRefreshFails = true) {
    told.clear();
    server.Disturb("api/player/active_boosters/", answer);
    const auto claimed = DependencyHandler::NotifyBoosterClaimed(alsoWhenRefreshFails);
    Until([&] { return claimed.isReady(); });
    return told;
  };

  EXPECT_EQ(claim({.status = 200, .body = "[]"}), QList<int>());
  EXPECT_EQ(claim({.status = 200, .body = R"([{"expiration_time": 0, "updated_time": 0, "booster":
      {"type": "NORMAL", "id": 7, "duration": 60, "xp_coefficient": 2, "currency_coefficients": []}}])"}),
            QList<int>{7});
  EXPECT_EQ(account->ActiveBoosters.At(BoosterType::GroupMatch).id, 9) << "the party's own is kept";
  EXPECT_EQ(claim({.status = 500}), QList<int>{7});
  EXPECT_EQ(claim({.status = 500}, false), QList<int>());
}
