#include <gmock/gmock.h>

#include "engine/OnlineCommandInvoker.h"
#include "localserver/LocalServer.h"
#include "platform/GameClock.h"
#include "realtime/RealtimeTest.h"
#include "realtime/SeenMatch.h"

// Matches at the local server. Time jumps from one thing that is due to the next, once everybody has heard
// all.
class LocalMatchTest : public RealtimeTest {
 protected:
  LocalMatchTest() {
    GlobalLogger::Level = LogLevel::Error;
    configuration->NakamaConnection = {"http", "127.0.0.1", local.Port(), "defaultkey", 30000};
    events->StartMatch.Add(&owner, [this](const GameState& state) {
      table.Show(state, nakama->GetNakamaUserId());
      ServiceLocator::Find<OnlineCommandInvoker>()->StartOnlineMatch(&table);
    });
    events->PlayerSurrenderMatch.Add(&owner, [this](PlayerGameID seat) { table.KillPlayer(seat); });
    EXPECT_EQ(Connect(), ConnectCompleteStatus::OK);
  }

  void Step() {
    GameClock::Instance().Advance(GameClock::Instance().UntilNext().value_or(1));
    Settle();
  }
  bool StepUntil(const std::function<bool()>& holds, int limit = 20000) {
    for (int i = 0; i < limit && !holds(); ++i) Step();
    return holds();
  }
  server::Matches& Matches() { return local.realtime().matches; }

  LocalServer local;
  QObject owner;
  SeenTable table;
};

TEST_F(LocalMatchTest, OnePlayerFindsAMatchWithBotsAndPlaysItToTheEnd) {
  OrderedMap<QString, UserSmallData> found;
  events->FoundMatch.Add(&owner, [&](const auto&, const auto*, const auto& cards) { found = cards; });
  QCoro::waitFor(nakama->FindMatchRequest(4, 0, 40));
  ASSERT_TRUE(StepUntil([&] { return !table.pieces.empty(); }));
  EXPECT_EQ(found.Size(), 4);
  ASSERT_EQ(Matches().Running().size(), 1);
  EXPECT_THAT(nakama->CurrentMatchId().toStdString(), testing::EndsWith(".nakama1"));
  const server::Match& match = *Matches().Running().begin()->second;
  ASSERT_TRUE(StepUntil([&] { return table.winner || table.pieces != PiecesOf(match.State()); }));
  EXPECT_TRUE(table.winner) << "the table shows what isn't so";
  EXPECT_TRUE(Matches().Running().empty());
  EXPECT_EQ(table.timeOuts, 0);
}
