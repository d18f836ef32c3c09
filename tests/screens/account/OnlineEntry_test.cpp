#include <gmock/gmock.h>

#include "frame/popups/Popup_AuthorizationAlert.h"
#include "frame/popups/Popup_TarnwickError.h"
#include "match/Panel_OfflineLudoGame.h"
#include "match/Panel_OnlineLudoGame.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "realtime/NakamaManager.h"
#include "screens/home/Popup_OfflineOptions.h"
#include "tests/app/OnlineFixture.h"
#include "tests/engine/PlacePiece.h"

using OnlineEntryTest = OnlineFixture;
using RejoinTest = MatchFixture;

TEST_F(OnlineEntryTest, WhoIsAtHomeIsSeenByTheOthers) {
  const RealtimeUser* own = server.realtime().users.Named(OwnName());
  ASSERT_TRUE(own);
  EXPECT_TRUE(Until([&] { return Connection() && Connection()->presence.Status == "Menu"; }));
  EXPECT_TRUE(Until([&] {
    return UserRecords::ExtractSmallDataFromUser(*own).uuid ==
           ServiceLocator::Find<AccountManager>()->userModel->uuid;
  }));
}

TEST_F(OnlineEntryTest, AnAccountOfAnotherNameIsRenamedAndTheGameLoadsOnceMore) {
  const QString name = OwnName();
  server.realtime().users.At(Realtime()->GetNakamaUserId()).Username = "Tarnwick_old";
  coordinator.ResetServicesAndReloadGame();
  EXPECT_TRUE(Until([&] { return server.CountSeen(signIn) == 2 && AtHome(); }));
  Pass(2);
  EXPECT_EQ(server.CountSeen(signIn), 2);
  EXPECT_TRUE(server.realtime().users.Named(name));
}

TEST_F(OnlineEntryTest, WithoutTheRealtimeServerAnOfflineGameIsPlayed) {
  server.Disturb(signIn, {.cut = true, .times = 100});
  coordinator.ResetServicesAndReloadGame();
  ASSERT_TRUE(ShowsError(TarnwickErrorType::Session));
  Shown<Popup_TarnwickError>()->OnOfflineButton();
  ASSERT_TRUE(Until([&] { return Shown<Popup_OfflineOptions>(); }));
  Shown<Popup_OfflineOptions>()->OnClickSelectMode(int(GamePlatform::OfflineBot));
  Shown<Popup_OfflineOptions>()->OnClickPlayBtn();
  EXPECT_TRUE(Until([&] { return coordinator.PanelIsUp<Panel_OfflineLudoGame>(); }));
}

TEST_F(OnlineEntryTest, ABannedPlayerSeesForHowLongAndNoError) {
  const JsonObject ban{
      {"unban_time", QDateTime::currentSecsSinceEpoch() + 3600}, {"user_id", "7"}, {"retry_to_enter", false}};
  server.Disturb(signIn, {403, JsonObject{{"message", ban.ToJsonString()}}.ToJsonString()});
  coordinator.ResetServicesAndReloadGame();
  ASSERT_TRUE(Until([&] { return Shown<Popup_AuthorizationAlert>(); }));
  EXPECT_EQ(Shown<Popup_AuthorizationAlert>()->kind, Popup_AuthorizationAlert::Banned);
  Pass(1);
  EXPECT_FALSE(Shown<Popup_TarnwickError>());
}

// Whoever goes offline while the server takes its time isn't torn out of his game.
TEST_F(OnlineEntryTest, AConnectionThatComesTooLateIsGivenUp) {
  server.Disturb(signIn, {.delay = 200});
  coordinator.ResetServicesAndReloadGame();
  ASSERT_TRUE(Until([&] { return server.CountSeen(signIn) == 1; }));
  coordinator.PlayOffline();
  Panel* const home = coordinator.PanelAtDepth<Panel>(1);
  Pass(60);
  EXPECT_EQ(coordinator.PanelAtDepth<Panel>(1), home);
  EXPECT_FALSE(Realtime()->IsConnected());
}

TEST_F(RejoinTest, ACutMatchGoesOnWhereItStands) {
  const QList<int> places{0, 1, 57, 11};
  for (int piece = 0; piece < 4; ++piece) PlacePiece(match->Game(), 2, piece, places[piece]);
  Connection()->Cut();
  ASSERT_TRUE(Until([&] { return Table(); }));
  EXPECT_EQ(ShownPieces(PlayerGameID::Player_Two), places);
  EXPECT_TRUE(Until([&] { return ShownPieces(PlayerGameID::Player_Two) != places; }, 120))
      << "it stands still";
}

TEST_F(RejoinTest, AMatchThatIsOverLeadsHomeAndIsForgotten) {
  Realtime()->SetLastMatchId("gone.nakama1");
  Connection()->Cut();
  EXPECT_TRUE(ShowsError(TarnwickErrorType::RejoinFail));
  EXPECT_TRUE(AtHome());
  EXPECT_EQ(Realtime()->GetLastMatchId(), "");
  EXPECT_TRUE(Realtime()->IsConnected());
}

// It is noticed before the server's silence is taken for the end of the match.
TEST_F(RejoinTest, ANetworkThatVanishesOnTheWayDoesNotCostTheMatch) {
  const QPointer<server::Connection> before = Connection();
  Connection()->Cut();
  ASSERT_TRUE(Until([&] { return Connection() && Connection() != before; }));
  Connection()->Hold("match_data");
  ASSERT_TRUE(Until([&] { return Realtime()->IsWaitingForRejoinData() && Realtime()->HasFound(); }));
  server.network().Change();
  EXPECT_TRUE(Until([&] { return Table(); }, 60));
}
