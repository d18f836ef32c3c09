#include "screens/account/Reconnection.h"

#include <gmock/gmock.h>

#include "frame/popups/Popup_AuthorizationAlert.h"
#include "match/Panel_OfflineLudoGame.h"
#include "model/ClientState.h"
#include "screens/account/Panel_Authenticate.h"
#include "screens/account/Popup_LinkAccount.h"
#include "screens/home/Popup_OfflineOptions.h"
#include "screens/profile/Popup_SetFreeProfileName.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "tests/app/OnlineFixture.h"

static constexpr const char* realtimeOnly = "v2/";
static constexpr const char* everything = "";

template <class Fixture>
struct Outages : Fixture {
  int sockets = 0;
  QObject owner;

  Outages() {
    QObject::connect(&this->server.realtime().hub, &server::RealtimeHub::Connected, &owner,
                     [this] { ++sockets; });
  }

  void GoAway(const char* paths) {
    this->server.Disturb(paths, {.status = 503, .times = 1000});
    this->Connection()->Cut();
  }
  void Ban(int seconds) {
    const JsonObject ban{{"unban_time", QDateTime::currentSecsSinceEpoch() + seconds},
                         {"user_id", "7"},
                         {"retry_to_enter", false}};
    const QString refusal = JsonObject{{"message", ban.ToJsonString()}}.ToJsonString();
    this->server.Disturb(OnlineFixture::signIn, {.status = 403, .body = refusal, .times = 1000});
  }
  bool IsBack() { return this->Connection() && this->Realtime()->IsConnected(); }

  // Each outage, long ones with the error that the player sees at last.
  void ComesBack(const std::function<bool()>& isThere) {
    const struct {
      const char* paths;
      double seconds;
      std::optional<TarnwickErrorType> error;
    } outages[] = {{realtimeOnly, 0.5, {}},
                   {realtimeOnly, 2, {}},
                   {everything, 2, {}},
                   {realtimeOnly, 20, TarnwickErrorType::Session},
                   {everything, 20, TarnwickErrorType::GameConfigurationRequestFail}};
    for (const auto& outage : outages) {
      SCOPED_TRACE(QStringLiteral("%1 s of %2").arg(outage.seconds).arg(outage.paths).toStdString());
      this->server.seen.clear();
      sockets = 0;
      GoAway(outage.paths);
      Pass(outage.seconds);
      this->server.Calm();
      EXPECT_LE(this->server.seen.size(), 40);
      if (outage.error) {
        ASSERT_TRUE(this->ShowsError(*outage.error));
        this->template Shown<Popup_TarnwickError>()->OnTryOnlineButton();
      }
      ASSERT_TRUE(Until([&] { return IsBack() && isThere(); }, 10));
      EXPECT_FALSE(this->template Shown<Popup>());
      EXPECT_EQ(sockets, 1);
      Pass(31);  // this trouble is over
    }
  }
};

using ReconnectionTest = Outages<OnlineFixture>;
using ReconnectionInMatchTest = Outages<MatchFixture>;

TEST_F(ReconnectionTest, AShortOutageAsksNothingOfThePlayer) {
  ComesBack([this] { return AtHome(); });
}

TEST_F(ReconnectionInMatchTest, AnOutageLeadsBackToTheTable) {
  ComesBack([this] { return Table() && Table()->shown; });
}

// What stands open dies without a word, and the server notices later than the player is back.
TEST_F(ReconnectionInMatchTest, AnotherNetworkLeadsBackToTheTable) {
  Connection()->Cut();  // the way to the table
  ASSERT_TRUE(Until([&] { return Table() && Table()->shown; }));
  const QPointer before = Table();
  server.network().Change();
  ASSERT_TRUE(Until([&] { return Table() && Table() != before && Table()->shown; }, 15));
  Pass(30);
  EXPECT_TRUE(match->IsPlayedBy(Realtime()->GetNakamaUserId()));
}

// Codes are read in another app, for which phones may cut off this one. The gift for it comes soon after.
TEST_F(ReconnectionTest, WhoeverEntersACodeOrHisNameOrOpensAGiftIsNotDisturbed) {
  const std::function<Popup*()> open[] = {[this]() -> Popup* {
                                            auto* choice = coordinator.OpenPopup<Popup_LinkAccount>(true);
                                            choice->Setup(false);
                                            choice->EmailButton();
                                            return choice;
                                          },
                                          [this]() -> Popup* {
                                            auto* naming =
                                                coordinator.OpenPopup<Popup_SetFreeProfileName>(true);
                                            naming->Setup(true);
                                            return naming;
                                          },
                                          [this]() -> Popup* {
                                            auto* gift = coordinator.OpenPopup<Popup_Reward>(true);
                                            gift->Setup({{{CurrencyType::Gem, 10}}}, {});
                                            return gift;
                                          }};
  for (const auto& popup : open) {
    const QPointer entry = popup();
    Connection()->Cut();
    Pass(5);
    ASSERT_TRUE(entry && entry->IsOpen());
    EXPECT_FALSE(IsBack());
    entry->Close();
    EXPECT_TRUE(Until([&] { return IsBack() && AtHome(); }));
  }
}

// The game has to load anew by then, and all that is open closes.
TEST_F(ReconnectionTest, TheGiftForALinkedPhoneWaitsForHome) {
  auto* choice = coordinator.OpenPopup<Popup_LinkAccount>(true);
  choice->Setup(true);
  choice->PhoneButton();
  Connection()->Cut();
  Pass(5);
  auto& popup = dynamic_cast<OtpPopup&>(*choice->followUp.value());
  popup.input = "09120000001";
  popup.SendOtp();
  ASSERT_TRUE(Until([&] { return popup.verifySection.value(); }));
  popup.otpInput = server.backend().signIn.codes.Of("09120000001");
  popup.Verify();
  ASSERT_TRUE(Until([&] { return IsBack() && AtHome(); }));
  EXPECT_TRUE(Until([&] { return Shown<Popup_Reward>(); }, 5));
}

// Whoever plays offline meanwhile is left alone.
TEST_F(ReconnectionTest, TheOfflineButtonEndsTheWayBack) {
  GoAway(everything);
  Pass(3);
  coordinator.PanelAtDepth<Panel_Authenticate>(1)->OfflineButton();
  server.Calm();
  server.seen.clear();
  Pass(20);
  EXPECT_TRUE(AtHome());
  EXPECT_TRUE(Shown<Popup_OfflineOptions>());
  EXPECT_EQ(server.CountSeen(signIn), 0);
}

TEST_F(ReconnectionTest, ABanIsShownAtOnce) {
  Ban(3600);
  Connection()->Cut();
  ASSERT_TRUE(Until([&] { return Shown<Popup_AuthorizationAlert>(); }));
  Pass(20);
  EXPECT_EQ(Shown<Popup_AuthorizationAlert>()->kind, Popup_AuthorizationAlert::Banned);
  EXPECT_EQ(server.CountSeen(signIn), 1);
}

TEST_F(ReconnectionTest, ABanThatShouldBeOverIsAskedForRarely) {
  Clock().SetUtcNow(QDateTime::currentDateTimeUtc());  // it passes with the test
  Ban(-2);
  Connection()->Cut();
  Pass(70);
  EXPECT_EQ(server.CountSeen(signIn), 3);
}

TEST_F(ReconnectionTest, ABanEndsWhileThePhoneSleeps) {
  Ban(3600);
  Connection()->Cut();
  ASSERT_TRUE(Until([&] { return Shown<Popup_AuthorizationAlert>(); }));
  server.Calm();
  Clock().secondsAsleep = [before = Clock().secondsAsleep()] { return before + 3600; };
  EXPECT_TRUE(Until([&] { return IsBack() && AtHome(); }));
}

TEST_F(ReconnectionTest, AServerThatThrowsThePlayerOutIsNotHammered) {
  QObject::connect(
      &server.realtime().hub, &server::RealtimeHub::Connected, &owner,
      [](server::Connection* connection) { connection->Cut(); }, Qt::QueuedConnection);
  Connection()->Cut();
  ASSERT_TRUE(Until([&] { return Shown<Popup_TarnwickError>(); }, 60));
  EXPECT_LE(sockets, 8);
  Pass(60);
  EXPECT_LE(sockets, 8);
}

// Two devices don't throw each other out without end.
TEST_F(ReconnectionTest, OnlyThePlayerTakesTheAccountBack) {
  NakamaClient client("http", "127.0.0.1", server.Port(), "defaultkey");
  const QString account = ServiceLocator::Find<AccountManager>()->userModel->username;
  const NakamaSession session = QCoro::waitFor(client.AuthenticateCustomAsync(account, OwnName(), false));
  NakamaSocket otherDevice;
  QCoro::waitFor(otherDevice.ConnectAsync(client.SocketUrl(session, true, "en"), 10));
  ASSERT_TRUE(ShowsError(TarnwickErrorType::NakamaConnectionFail));
  Pass(60);
  EXPECT_EQ(sockets, 1);
  Shown<Popup_TarnwickError>()->OnTryOnlineButton();
  EXPECT_TRUE(Until([&] { return AtHome() && IsBack() && !otherDevice.IsConnected(); }));
  EXPECT_FALSE(Shown<Popup>());
}

TEST_F(ReconnectionTest, AGameOnThisDeviceIsPlayedToItsEnd) {
  coordinator.OpenPopup<Popup_OfflineOptions>(true)->Setup();
  Shown<Popup_OfflineOptions>()->OnClickPlayBtn();
  Connection()->Cut();
  Pass(5);
  EXPECT_TRUE(coordinator.PanelIsUp<Panel_OfflineLudoGame>());
  EXPECT_FALSE(IsBack());
  coordinator.OpenHome();
  EXPECT_TRUE(Until([&] { return IsBack() && AtHome(); }));
}
