/*
 * Checks how leaderboard rows turn user data into texts and pictures: the tickets worked out from
 * a score, what a reused top-three place keeps after it is emptied, and whose avatar the player's
 * own row takes. Each test builds its items directly and feeds them the fixture's shared data, so
 * no panel is opened.
 */
#include "screens/rankings/LeaderboardPlace.h"

#include "model/AccountManager.h"
#include "services/texts/Localization.h"
#include "tests/app/GameFixture.h"

struct LeaderboardPlaceTest : GameFixture {
  LeaderboardPlaceTest() { Localization::Instance().Select(0); }

  LeaderboardUserData data{.rank = "7", .profileName = "Tara", .currentAvatar = 3, .id = "15"};
};

TEST_F(LeaderboardPlaceTest, PointsCountAsWholeTickets) {
  // Tickets are the score divided by the cost, rounded down: 250 at 100 gives 2, and 99 at 100
  // gives 0. A cost of 0 has to give "0" too, and 5000000000 doesn't fit in 32 bits.
  const struct {
    const char* score;
    double cost;
    const char* tickets;
  } cases[] = {{"250", 100, "2"}, {"99", 100, "0"}, {"250", 0, "0"}, {"5000000000", 1000000, "5000"}};
  for (const auto& [score, cost, tickets] : cases) {
    data.score = score;
    List_LeaderboardItem row;
    row.SetupCashReward(data, false, cost, {});
    EXPECT_EQ(row.ticketText.value(), tickets) << score << " at " << cost;
  }
}

// Places stay while the boards change: nothing of the last one may be left on them.
TEST_F(LeaderboardPlaceTest, AnEmptyPlaceShowsNobody) {
  LeaderBoardTop3Item place;
  QStringList clicked;
  place.SetupCashReward(data, 100, [&](const QString& id) { clicked += id; });
  place.SetReward({{CurrencyType::Coin, 500}});
  place.Click();
  EXPECT_EQ(clicked.join(' '), "15");
  EXPECT_EQ(place.rankText.value(), "7");

  place.SetEmpty(LeaderBoardTop3Item::LeaderBoardTop3ItemType::Group);
  // The old click action must be gone as well: the list still holds just the one id from the first
  // click.
  place.Click();
  EXPECT_EQ(clicked.size(), 1);
  EXPECT_EQ(place.rankText.value(), "-");
  EXPECT_NE(place.nameText.value(), "Tara");
  for (const auto* text : {&place.rewardText, &place.ticketText, &place.emblemLevel})
    EXPECT_EQ(text->value(), "");
}

TEST_F(LeaderboardPlaceTest, ThePlayersOwnRowShowsWhatHeWearsNow) {
  Account()->userModel = std::make_shared<User>();
  // The shared data carries avatar 3, so the pictures differ only if the own row prefers the
  // account's avatar to the one on the board.
  Account()->userModel->currentAvatar = 5;
  List_LeaderboardItem own, other;
  own.SetupCashReward(data, true, 100, {});
  other.SetupCashReward(data, false, 100, {});
  EXPECT_NE(own.avatarImage.value(), other.avatarImage.value());
}
