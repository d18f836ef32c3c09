/*
 * Provides a player who is signed in and at home, and on top of that one who sits at a running
 * match. The constructors do this in steps, each waiting for the one before: account, first calls,
 * clock, then matchmaking until the client knows the players. Helpers reach both sides, the client
 * through ServiceLocator and the server directly in the same process.
 */
#pragma once

#include "frame/popups/Popup_TarnwickError.h"
#include "match/Panel_OnlineLudoGame.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "realtime/NakamaManager.h"
#include "tests/app/LoadingFixture.h"

// A player who was online before, and comes back.
struct OnlineFixture : LoadingFixture {
  static constexpr const char* signIn = "v2/account/authenticate";

  OnlineFixture() {
    HaveAccount();
    // Waits for this start-up call to arrive, so that it does not turn up in the log after it has
    // been cleared.
    EXPECT_TRUE(Until([&] { return server.CountSeen("v2/rpc/user_get_donation_records") > 0; }));
    server.seen.clear();
    // Time has passed faster here than at the server.
    Configuration()->SetServerTime(Clock().UtcNow().toSecsSinceEpoch());
  }

  static std::shared_ptr<NakamaManager> Realtime() { return ServiceLocator::Find<NakamaManager>(); }
  server::Connection* Connection() { return server.realtime().hub.Of(Realtime()->GetNakamaUserId()); }
  QString OwnName() { return ServiceLocator::Find<AccountManager>()->userModel->RealtimeName(); }
  bool ShowsError(TarnwickErrorType type) {
    if (!Until([&] { return Shown<Popup_TarnwickError>(); })) return false;
    return Shown<Popup_TarnwickError>()->codeText.value().endsWith(QString::number(int(type)));
  }
};

// He plays a match with others.
struct MatchFixture : OnlineFixture {
  // Belongs to the server's list of matches, so it is valid only while the match is kept there.
  server::Match* match = nullptr;

  MatchFixture() {
    Launch("searching", Realtime()->FindMatchRequest(4, 0, 40));
    const auto& running = server.realtime().matches.Running();
    // The server must hold a match before its first entry is taken below, and the client must have
    // learned its id.
    EXPECT_TRUE(Until([&] { return !running.empty() && !Realtime()->GetLastMatchId().isEmpty(); }));
    match = running.begin()->second.get();
    // Nobody waits for a player who is cut off before it begins.
    EXPECT_TRUE(Until([] { return !Realtime()->gameState.PlayerByGameID.IsEmpty(); }));
  }
  Panel_OnlineLudoGame* Table() { return coordinator.PanelAtDepth<Panel_OnlineLudoGame>(1); }
  // Reads the progress from the pieces on the board, not from the game state. The seat is first
  // translated into its place on this player's board; index 0 to 3 is the piece.
  QList<int> ShownPieces(PlayerGameID seat) {
    QList<int> progress;
    for (int piece = 0; piece < 4; ++piece)
      progress += Table()
                      ->Presenter()
                      ->Board()
                      ->pieces.Find(Table()->Presenter()->GetPlayerPlaceId(seat), piece)
                      ->passed;
    return progress;
  }
};
