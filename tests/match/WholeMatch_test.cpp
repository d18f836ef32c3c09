#include <gmock/gmock.h>

#include <random>

#include "engine/PlacePiece.h"
#include "match/result/Popup_MatchResult.h"
#include "tests/Stories.h"
#include "tests/app/OnlineFixture.h"

// A match to its end, while its connection is cut, messages and answers are late, and the game is put aside.
// Each seed is another story, with a game and a server of its own.
struct WholeMatch : MatchFixture {
  explicit WholeMatch(unsigned seed) : random(seed) {}
  void TestBody() override;

  std::mt19937 random;
  QStringList story;

  int Any(int count) { return int(random() % unsigned(count)); }
  bool IsOver() { return server.realtime().matches.Running().empty(); }

  // The player tries again whatever he is told, and sees the same board as the server.
  bool IsInStep() {
    if (auto* error = Shown<Popup_TarnwickError>()) error->ButtonOne();
    if (IsOver()) return true;
    if (!Table() || !Table()->shown) return false;
    for (const auto& [seat, player] : match->State().PlayerByGameID) {
      QList<int> places;
      for (const MatchPiece& piece : player.Pieces) places += piece.Position + 1;
      if (ShownPieces(PlayerGameID(seat)) != places) return false;
    }
    return true;
  }

  void CutTwice() {
    Connection()->Cut();
    Pass(0.2 * Any(10));
    if (Connection()) Connection()->Cut();
  }
  void HoldBack() {
    const QPointer connection = Connection();
    connection->Hold(Any(2) ? "match_data" : "match");
    Pass(1 + Any(25));
    if (connection) connection->Release();
  }
  void PutAside(bool isCut) {
    Table()->OnPause();
    if (isCut && Connection()) Connection()->Cut();
    Pass(0.1 * Any(50));
    if (Table()) Table()->OnResume();
  }
  void Trouble() {
    if (!Connection() || !Table()) return;
    const int what = Any(6);
    static constexpr const char* names[] = {"cut twice",     "held back", "aside",
                                            "aside and cut", "slow",      "plays"};
    story += names[what];
    switch (what) {
      case 0:
        return CutTwice();
      case 1:
        return HoldBack();
      case 2:
      case 3:
        return PutAside(what == 3);
      case 4:
        return server.Disturb(Any(2) ? "api/" : "v2/", {.delay = 300, .cut = Any(2) == 0, .times = 3});
      default:
        return Table()->ExitFromAutoPlayState();
    }
  }
};

void WholeMatch::TestBody() {
  const QList<int> lateInTheMatch{57, 57, 22, 40};
  for (int seat = 0; seat < 4; ++seat)
    for (int piece = 0; piece < 4; ++piece) PlacePiece(match->Game(), seat, piece, lateInTheMatch[piece]);
  Connection()->Cut();
  while (!IsOver()) {
    ASSERT_TRUE(Until([&] { return IsInStep(); }, 60));
    Trouble();
    Pass(1 + Any(20));
  }
  server.Calm();
  const auto isTold = [&] { return IsInStep() && (Shown<Popup_MatchResult>() || AtHome()); };
  EXPECT_TRUE(Until(isTold, 60));
}

TEST(WholeMatchTest, IsPlayedToItsEndOnOneBoard) {
  RunStories(3, [](unsigned seed) {
    WholeMatch match(seed);
    match.TestBody();
    return match.story;
  });
}
