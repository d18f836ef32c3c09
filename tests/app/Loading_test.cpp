#include <gmock/gmock.h>

#include "app/GameFlows.h"
#include "backend/session/AuthenticationManager.h"
#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_TarnwickError.h"
#include "localserver/LocalServer.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "platform/SafeFile.h"
#include "screens/account/Panel_Authenticate.h"
#include "screens/account/Popup_TOS.h"
#include "screens/account/Popup_UpdateNotice.h"
#include "screens/home/Panel_Main.h"
#include "tests/PassTime.h"
#include "tests/platform/DataFolderFixture.h"

// The way from the first screen to the home screen, against a backend of the test's own.
struct LoadingTest : DataFolderFixture {
  LocalServer server;
  ClientCoordinator& coordinator = ClientCoordinator::Instance();

  LoadingTest() {
    const JsonObject realtime{{"scheme", "http"},
                              {"host", "127.0.0.1"},
                              {"port", server.Port()},
                              {"serverKey", "defaultkey"},
                              {"connectionDurationLimit", 30000}};
    const JsonObject build{
        {"stageURL", server.Address()}, {"localNakama", realtime}, {"regionWords", JsonArray{"utc", "etc"}}};
    SafeFile::Write(PathOf("build"), build.ToJsonString().toUtf8());
    qputenv("LUDO_BUILD", PathOf("build").toUtf8());
    qputenv("TZ", "UTC");
  }
  ~LoadingTest() override {
    coordinator.CloseAllPopup();
    coordinator.CloseAllPanels();
    Pass(0.1);
  }

  void Start() { coordinator.Start(std::make_unique<GameFlows>()); }
  template <class T>
  T* Shown() {
    T* popup = nullptr;
    auto* popups = coordinator.property("popups").value<RowsModel*>();
    if (popups->rowCount())
      popup = qobject_cast<T*>(popups->data(popups->index(popups->rowCount() - 1), 0).value<QObject*>());
    return popup;
  }
  bool AtHome() { return coordinator.PanelAtDepth<Panel_Main>(1); }
  bool Accept() {
    if (!Until([&] { return Shown<Popup_TOS>(); })) return false;
    Shown<Popup_TOS>()->Ok();
    return true;
  }
  // Signs a player up, and forgets what the server saw.
  void HaveAccount() {
    Start();
    ASSERT_TRUE(Accept());
    ASSERT_TRUE(Until([&] { return AtHome(); }));
    server.seen.clear();
  }
};

TEST_F(LoadingTest, ANewPlayerAcceptsTheTermsAndIsAtHome) {
  Start();
  ASSERT_TRUE(Until([&] { return Shown<Popup_TOS>(); }));
  coordinator.BackKey();
  ASSERT_TRUE(Shown<Popup_TOS>()) << "the terms are mandatory";
  EXPECT_EQ(server.CountSeen("api/player/signup/guest/"), 0);
  ASSERT_TRUE(Accept());
  EXPECT_TRUE(Until([&] { return AtHome(); }));
  EXPECT_EQ(ClientState::Current(), LudoClientState::Online);
  Pass(1);
  EXPECT_FALSE(Shown<Popup>());
}

TEST_F(LoadingTest, AKnownPlayerGoesStraightHome) {
  HaveAccount();
  coordinator.ResetServicesAndReloadGame();
  EXPECT_TRUE(Until([&] { return AtHome(); }));
  EXPECT_EQ(server.CountSeen("api/player/signup/guest/"), 0);
}

// Whatever breaks, the player sees an error and can go on.
TEST_F(LoadingTest, ANetworkThatDiesAtAnyStepEndsInAnError) {
  HaveAccount();
  const std::pair<const char*, TarnwickErrorType> steps[] = {
      {"api/common/configuration/", TarnwickErrorType::GameConfigurationRequestFail},
      {"api/player/100", TarnwickErrorType::ProfileRequestFail},
      {"v1/api/match/type/", TarnwickErrorType::MatchListRequestFail}};
  for (const auto& [path, error] : steps) {
    server.Disturb(path, {.cut = true, .times = 3});
    coordinator.ResetServicesAndReloadGame();
    ASSERT_TRUE(Until([&] { return Shown<Popup_TarnwickError>(); })) << path;
    EXPECT_TRUE(Shown<Popup_TarnwickError>()->codeText.value().endsWith(QString::number(int(error)))) << path;
    Pass(1);
    server.Calm();
    Shown<Popup_TarnwickError>()->OnTryOnlineButton();
    EXPECT_TRUE(Until([&] { return AtHome(); })) << path;
  }
}

TEST_F(LoadingTest, TheOfflineButtonEndsTheWalk) {
  HaveAccount();
  server.Disturb("api/player/100", {.delay = 300});
  coordinator.ResetServicesAndReloadGame();
  ASSERT_TRUE(Until([&] { return server.CountSeen("api/player/100") > 0; }));
  coordinator.PanelAtDepth<Panel_Authenticate>(1)->OfflineButton();
  EXPECT_TRUE(AtHome());
  Pass(5);
  EXPECT_EQ(ClientState::Current(), LudoClientState::Offline);
}

TEST_F(LoadingTest, ANoticeCanBeLeftAndAForcedUpdateCannot) {
  HaveAccount();
  for (const char* type : {"notice", "force"}) {
    server.backend().updates = JsonArray{JsonObject{{"version", 99},
                                                    {"type", type},
                                                    {"description", "d"},
                                                    {"changes", "c"},
                                                    {"markets", JsonArray{"website"}}}};
    coordinator.ResetServicesAndReloadGame();
    ASSERT_TRUE(Until([&] { return Shown<Popup_UpdateNotice>(); }));
    const bool notice = QString(type) == "notice";
    EXPECT_EQ(Shown<Popup_UpdateNotice>()->closeable, notice);
    if (notice) Shown<Popup_UpdateNotice>()->Close();
    EXPECT_EQ(Until([&] { return AtHome(); }, 3), notice);
  }
}
