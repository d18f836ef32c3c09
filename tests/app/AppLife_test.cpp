#include "app/AppLife.h"

#include <QGuiApplication>

#include "platform/Settings.h"
#include "screens/home/Panel_Main.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "tests/app/OnlineFixture.h"

struct AppLifeTest : OnlineFixture {
  AppLifeTest() { Pass(1); }                  // home tells the others, too
  ~AppLifeTest() override { window.show(); }  // who is away stays so, also for the next test
  bool FriendsSee(const char* status) {
    return Until(
        [&] { return Connection() && Connection()->presence.Status.contains(QLatin1StringView(status)); });
  }

  QWindow window;
  const AppLife life{&window};
};

// Friends see who put the game aside, and what he is at once he is back.
TEST_F(AppLifeTest, OnlyAHiddenWindowMeansAway) {
  window.show();
  window.showFullScreen();
  EXPECT_TRUE(FriendsSee("Menu"));
  window.hide();
  coordinator.UpdateSelfStatus(FriendStatus::Menu);  // a screen that gets an answer meanwhile
  EXPECT_TRUE(FriendsSee("Offline"));
  window.show();
  EXPECT_TRUE(FriendsSee("Menu"));
}

// A phone ends what is put aside without a word: by then all is saved.
TEST_F(AppLifeTest, APhoneTellsThatTheGameIsPutAside) {
  window.show();
  emit qGuiApp->applicationStateChanged(Qt::ApplicationInactive);
  KeyValueStore::Instance().Set(Settings::StartMatch, 7);
  emit qGuiApp->applicationStateChanged(Qt::ApplicationSuspended);
  EXPECT_TRUE(SafeFile::Read(PathOf("settings.json"))->contains("\"START_MATCH\":7"));
  EXPECT_TRUE(FriendsSee("Offline"));
  emit qGuiApp->applicationStateChanged(Qt::ApplicationActive);
  EXPECT_TRUE(FriendsSee("Menu"));
}

TEST_F(AppLifeTest, PuttingTheGameAsideEndsTheSearch) {
  window.show();
  coordinator.OpenPanel<Panel_MatchMaking>(false)->Setup({4, 100, Arena_Type::Arena_Yazd, 12});
  window.hide();
  EXPECT_TRUE(AtHome());
  EXPECT_TRUE(FriendsSee("Offline"));
}
