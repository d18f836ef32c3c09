/*
 * Checks how the client handles the messages of a match, against a fake server that answers as
 * each test tells it. Tests set answers by message name, push match data and step the GameClock,
 * while handlers write events into a journal whose order is compared. Most of it is about timing:
 * messages before the join is answered, late ones from a match that is over, and rejoins that
 * overlap or run out of time. The last test follows the payment for re-rolls.
 */
#include "engine/OnlineCommandInvoker.h"
#include "engine/OnlinePanel.h"
#include "realtime/RealtimeTest.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The same two players by seat and by user id. The client is u42 in seat 0, and the turn is with
// u7 in seat 2.
const char twoPlayers[] =
    R"({"players_by_game_id":{"0":{"player_game_id":0,"user_id":"u42"},"2":{"player_game_id":2,"user_id":"u7"}},)"
    R"("players_by_user_id":{"u42":{"player_game_id":0,"user_id":"u42"},"u7":{"player_game_id":2,"user_id":"u7"}},)"
    R"("current_player":{"player_game_id":2}})";
const QString gift = ToJsonText(LiveReactionsData(PlayerGameID::Player_Zero, RealtimeGiftType::Bomb));
const JsonObject joined{{"match", JsonObject{{"match_id", "m1.nakama1"}}}};

// Seat 2, whose re-rolls cost what the test says.
struct PricedPanel : OnlinePanel {
  // Can be changed between two re-rolls of the same panel.
  BundleCost price{CurrencyType::Gem, 5};
  BundleCost GetPlayerRerollCost() const override { return price; }
};

class MatchChannelTest : public RealtimeTest {
 protected:
  MatchChannelTest() {
    // A match remembered from before would otherwise be there to rejoin.
    nakama->SetLastMatchId("");
    server.answers["match_join"] = joined;
    server.answers["match_leave"] = JsonObject();
    Connect();
    events->StartMatch.Add(&owner, [this](const GameState&) { journal += "start"; });
    events->Received_LiveReactions.Add(&owner, [this](const auto&) { journal += "reaction"; });
    events->PlayerSurrenderMatch.Add(&owner, [this](auto) { journal += "surrender"; });
  }
  void Join() {
    const JsonObject match{{"match_id", "m1.nakama1"}};
    QCoro::waitFor(nakama->JoinMatch(match));
    Settle();
  }
  // The rejoin that the app asks for after each start.
  void Rejoin() {
    nakama->CheckActiveGame([this](const GameState&) { journal += "rejoined"; },
                            [this] { journal += "failed"; });
    Settle();
  }
  // Settle comes after the clock, so that whatever the timers sent still arrives before the test
  // looks.
  void Pass(double seconds) {
    GameClock::Instance().Advance(seconds);
    Settle();
  }

  QObject owner;
  QStringList journal;
};

}  // namespace

TEST_F(MatchChannelTest, WhatComesBeforeTheMatchIsKnownWaits) {
  // An empty answer keeps the join open until the test calls Answer.
  server.answers["match_join"] = {};
  const JsonObject match{{"token", "t"}};
  const auto join = [&]() -> QCoro::Task<> {
    co_await nakama->JoinMatch(match);
    journal += "found";
  };
  // Started but not waited for: it stays suspended in JoinMatch while the test goes on.
  const auto running = join();
  ASSERT_TRUE(Until([&] { return server.Asked("match_join").size() == 1; }));
  server.PushMatchData(1, twoPlayers);
  Settle();
  EXPECT_THAT(journal, IsEmpty());
  server.Answer("match_join", joined);
  server.PushMatchData(30, gift);
  Settle();
  // The start that came early is held back until the join is answered. It is told after the caller
  // has gone on, but before the reaction that came later.
  EXPECT_THAT(journal, ElementsAre("found", "start", "reaction"));
}

TEST_F(MatchChannelTest, PlayersSpeakForThemselvesOnly) {
  Join();
  server.PushMatchData(1, twoPlayers);
  // This sender sits in seat 2. Only the surrender for that seat counts; the one for seat 0 and
  // the gift in its name are dropped.
  const JsonObject other = FakeRealtimeServer::Presence("u7", "Tarnwick_7");
  server.PushMatchData(115, R"({"player_game_id":0})", other);
  server.PushMatchData(115, R"({"player_game_id":2})", other);
  server.PushMatchData(30, gift, other);
  Settle();
  EXPECT_THAT(journal, ElementsAre("start", "surrender"));
}

TEST_F(MatchChannelTest, SendsWhatThePlayerWants) {
  Join();
  nakama->SendRollRequest(PlayerGameID::Player_Two);
  nakama->SendMoveRequest(PlayerGameID::Player_Two, 1, 4);
  nakama->SendVotingStart(PlayerGameID::Player_Zero);
  nakama->SendVote(PlayerGameID::Player_Zero, VoteType::Oppose);
  nakama->SendMinimizeOrReOpenState(OpCodes::Disconnect);
  Settle();
  // Each entry is the code and the payload. The move names piece 1 and the dice value 4, and the
  // last message carries the bare user id instead of JSON.
  EXPECT_THAT(server.MatchStates(),
              ElementsAre(R"(4 {"player_game_id":2})",
                          R"(10 {"player_game_id":2,"selected_move":{"1":{"dice_value":4,"action":1}}})",
                          R"(50 {"player_game_id":0,"vote_type":1})",
                          R"(51 {"player_game_id":0,"vote_type":2})", "113 u42"));
}

TEST_F(MatchChannelTest, ASurrenderedMatchIsLeftAndForgottenButNotTheNextOne) {
  Join();
  nakama->SendMatchState(OpCodes::Surrender);
  // Forgotten as soon as the surrender is sent, without waiting for the server.
  EXPECT_EQ(nakama->GetLastMatchId(), "");
  server.answers["match_join"] = JsonObject{{"match", JsonObject{{"match_id", "m2"}}}};
  Join();
  // The invoker belongs to the second match by now. A late surrender of the first one must not
  // replace it.
  const auto commands = ServiceLocator::Find<OnlineCommandInvoker>();
  nakama->Surrender("m1.nakama1");  // the backend has taken its time
  EXPECT_EQ(ServiceLocator::Find<OnlineCommandInvoker>(), commands);
  server.PushMatchData(1, twoPlayers);  // of the first match
  Pass(1);
  for (const char* message : {"match_leave", "match_data_send"})
    for (const JsonNode& sent : server.Asked(message))
      EXPECT_EQ(sent["match_id"].ToText(), "m1.nakama1") << message;
  // Both surrenders have left the first match, and the second is still remembered as the one to
  // return to.
  EXPECT_EQ(server.Asked("match_leave").size(), 2);
  EXPECT_EQ(nakama->GetLastMatchId(), "m2");
  EXPECT_THAT(journal, IsEmpty());
}

TEST_F(MatchChannelTest, ALostRejoinDoesNotEndTheNextOne) {
  nakama->SetLastMatchId("m1.nakama1");
  Rejoin();
  Pass(5);
  server.socket->abort();
  // An answer may take 15 seconds. The first rejoin has used 12 when the second begins, so its
  // time would be up 3 seconds into the second, before the answer comes after 5.
  Pass(7);
  Connect();
  Rejoin();
  Pass(5);
  server.PushMatchData(21, twoPlayers);
  Settle();
  // Long enough for the second limit to pass as well; neither may turn the success into a failure.
  Pass(30);
  EXPECT_THAT(journal, ElementsAre("rejoined"));
  EXPECT_THAT(server.MatchStates(), ElementsAre("20 u42", "20 u42"));
  EXPECT_EQ(nakama->GetLastMatchId(), "m1.nakama1");
}

TEST_F(MatchChannelTest, AMatchIsForgottenThatIsUnknownOrHasNoStateToTell) {
  Rejoin();  // there is none
  nakama->SetLastMatchId("m1.nakama1");
  Rejoin();
  // After 14 seconds the match is still remembered, and the fifteenth ends the wait.
  Pass(14);
  EXPECT_EQ(nakama->GetLastMatchId(), "m1.nakama1");
  Pass(1);
  EXPECT_EQ(nakama->GetLastMatchId(), "");
  server.PushMatchData(21, twoPlayers);  // too late
  server.PushMatchData(1, twoPlayers);
  Settle();
  // A refused join may succeed later, so the match is kept. An unknown match or id can't be
  // returned to and is forgotten.
  for (const auto& [message, isForgotten] :
       {std::pair("Match join rejected", false), {"Match not found", true}, {"Invalid match ID", true}}) {
    nakama->SetLastMatchId("m1.nakama1");
    server.answers["match_join"] = JsonObject{{"error", JsonObject{{"code", 4}, {"message", message}}}};
    Rejoin();
    EXPECT_EQ(nakama->GetLastMatchId().isEmpty(), isForgotten) << message;
  }
  // One failure for having no match, one for the time that ran out, and one for each of the three
  // errors. The late messages added nothing.
  EXPECT_THAT(journal, ElementsAre("failed", "failed", "failed", "failed", "failed"));
}

// The table still waits for the players' names when the time for the answer ends.
TEST_F(MatchChannelTest, AnAnswerInTheLastSecondCounts) {
  nakama->SetLastMatchId("m1.nakama1");
  Rejoin();
  Pass(14);
  auto state = FromJsonText<GameState>(twoPlayers);
  // A real user's name has to be fetched, which keeps the table from opening at once.
  state.PlayerByGameID[2].PlayerType = MatchPlayerType::User;
  nakama->OnRejoinResponse(state);
  // The answer came at 14 seconds, and these two steps lead past the limit of 15 while the names
  // are still on their way.
  for (int second = 0; second < 2; ++second) GameClock::Instance().Advance(1);
  EXPECT_THAT(journal, ElementsAre("rejoined"));
  EXPECT_EQ(nakama->GetLastMatchId(), "m1.nakama1");
}

TEST_F(MatchChannelTest, AMatchWithoutASeatForThePlayerIsNotHis) {
  nakama->SetLastMatchId("m1.nakama1");
  Rejoin();
  // Both maps now name u43, so the state has no seat for the client.
  server.PushMatchData(21, QString(twoPlayers).replace("u42", "u43"));
  Settle();
  EXPECT_EQ(nakama->GetLastMatchId(), "");
  EXPECT_THAT(journal, ElementsAre("failed"));
}

TEST_F(MatchChannelTest, AReRollIsPaidOnce) {
  const QString charge = "GET api/player/re_roll/";
  account->wallet->SetCurrency(CurrencyType::Gem, 20);
  PricedPanel panel;
  Join();
  const auto reroll = [&](PlayerGameID seat) {
    nakama->SendReRollRequest(seat, panel);
    QTest::qWait(100);  // for an answer that may not come
    return account->wallet->GetCurrency(CurrencyType::Gem);
  };
  EXPECT_EQ(reroll(PlayerGameID::Player_Zero), 20);  // another's
  EXPECT_EQ(reroll(PlayerGameID::Player_Two), 15);
  // Gems are charged through the player's own re-roll call; the clan's call is for tokens.
  EXPECT_EQ(server.Asked("POST rpc/group_use_reroll").size(), 0);
  panel.price = {CurrencyType::TokenReroll, 1};
  reroll(PlayerGameID::Player_Two);
  // The count goes from 0 to -1: the client subtracts the price it was given without looking at
  // the balance.
  EXPECT_EQ(account->wallet->GetCurrency(CurrencyType::TokenReroll), -1);
  EXPECT_EQ(server.Asked("POST rpc/group_use_reroll").size(), 1);

  configuration->UseServerAuthoritativeReroll = true;  // the server charges
  // Now neither the wallet nor the number of charges moves, since the client leaves both to the
  // server.
  EXPECT_EQ(reroll(PlayerGameID::Player_Two), 15);
  EXPECT_EQ(server.Asked(charge).size(), 2);

  configuration->UseServerAuthoritativeReroll = false;
  // The first of the next two calls meets the refusal, the second doesn't ask any more: three
  // charges, not four.
  server.statuses[charge] = 402;
  reroll(PlayerGameID::Player_Two);
  reroll(PlayerGameID::Player_Two);  // refused until the next match
  EXPECT_EQ(server.Asked(charge).size(), 3);
  EXPECT_EQ(server.MatchStates().filter("13 ").size(), 4);
  // A new start lifts the refusal, and the charge is asked for again.
  server.PushMatchData(1, twoPlayers);
  Settle();
  reroll(PlayerGameID::Player_Two);
  EXPECT_EQ(server.Asked(charge).size(), 4);
}
