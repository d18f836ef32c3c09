/*
 * Plays online matches from the client through the test server and checks result, payment and
 * reconnection. The OnlineMatchTest fixture goes through matchmaking and keeps a pointer to the
 * server's own match, so a test can arrange the game on the server and watch the client's table
 * follow.
 */
#include <gmock/gmock.h>

#include "engine/PlacePiece.h"
#include "match/result/Popup_MatchResult.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "tests/app/OnlineFixture.h"

using enum PlayerGameID;
using enum BoardPlayerPlaceId;

// From the home screen into a match against bots. The own player has the first seat.
struct OnlineMatchTest : LoadingFixture {
  server::Match* match = nullptr;  // as its referee knows it

  OnlineMatchTest() {
    HaveAccount();
    coordinator.OpenPanel<Panel_MatchMaking>(false)->Setup({4, 100, Arena_Type::Arena_Tehran, 40});
    EXPECT_TRUE(Until([&] { return Table(); }, 60));
    // The server owns the match; the first running one is taken, so no other may be running.
    match = server.realtime().matches.Running().begin()->second.get();
  }

  Panel_OnlineLudoGame* Table() { return coordinator.PanelAtDepth<Panel_OnlineLudoGame>(1); }
  bool IsRolling() {
    return Table() &&
           Table()->Presenter()->Dice()->GetCurrentDiceOfPlayer(DownLeft)->rollDiceBtn.interactable;
  }
  MatchPlayer Self() { return match->State().PlayerByGameID.At(0); }
};

TEST_F(OnlineMatchTest, AWonMatchShowsItsResultAndPays) {
  // The pieces are placed in the server's game: the last one goes from 56 to 57 with the roll of 1
  // and wins.
  for (int piece = 0; piece < 4; ++piece) PlacePiece(match->Game(), 0, piece, piece == 3 ? 56 : 57);
  match->Game().gameProcessor.dice.Roll = [] { return 1; };
  ASSERT_TRUE(Until([&] { return IsRolling(); }, 30));
  Table()->Presenter()->Dice()->GetCurrentDiceOfPlayer(DownLeft)->rollDiceBtn.Click();
  ASSERT_TRUE(Until([&] { return Shown<Popup_MatchResult>(); }, 30));
  EXPECT_EQ(ServiceLocator::Find<NakamaManager>()->GetLastMatchId(), "");
  // Starting from 2000, the entry takes 100 and the win pays 360, which leaves 2260.
  EXPECT_TRUE(Until([&] {
    return ServiceLocator::Find<AccountManager>()->wallet->GetCurrency(CurrencyType::Coin) ==
           2000 - 100 + 360;
  }));
}

// The app is put aside for two seconds, and finds the match again through a new connection.
TEST_F(MatchFixture, AnotherRollCostsTheSameAfterAReconnection) {
  const auto comeBack = [this] {
    // A QPointer turns null when its table is deleted, so a new table cannot be mistaken for the
    // old one by its address.
    const QPointer before = Table();
    Connection()->Cut();
    ASSERT_TRUE(Until([&] { return Table() && Table() != before && Table()->shown; }, 60));
  };
  comeBack();
  const int first = Table()->GetPlayerRerollCost().amount;
  // The true marks this as another roll, which raises the next cost; the raised cost has to
  // survive the change of tables.
  Table()->RollDiceResult(Table()->SelfID(), {3}, true, [] {});
  const int second = Table()->GetPlayerRerollCost().amount;
  EXPECT_GT(second, first);
  comeBack();
  EXPECT_EQ(Table()->GetPlayerRerollCost().amount, second);
}

TEST_F(OnlineMatchTest, WhoeverWasAwayIsBackAtTheTable) {
  ASSERT_TRUE(Until([&] { return IsRolling(); }, 30));
  const QPointer left = Table();
  left->OnPause();
  // The server must have noticed the absence first, or the state checked at the end would prove
  // nothing.
  ASSERT_TRUE(Until([&] { return Self().PlayerState == MatchPlayerState::PlayerStateDisconnected; }));
  Pass(2);
  left->OnResume();
  ASSERT_TRUE(Until([&] { return Table() && Table() != left; }, 30));
  EXPECT_EQ(Self().PlayerState, MatchPlayerState::PlayerStateInGame);
  EXPECT_FALSE(Shown<Popup>());
  EXPECT_TRUE(Until([&] { return IsRolling(); }, 120)) << "the match goes on";
}
