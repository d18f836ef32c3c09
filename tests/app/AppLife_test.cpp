#include "app/AppLife.h"

#include <gmock/gmock.h>

#include "model/AccountManager.h"
#include "screens/home/Panel_Main.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "tests/app/GameFixture.h"

using testing::ElementsAre;

struct AppLifeTest : GameFixture {
  struct Flows : OfflineFlows {
    using OfflineFlows::OfflineFlows;
    void ReportPresence(const QString& status) override { asked.append(status); }
  };

  AppLifeTest() {
    Coordinator().Start(std::make_unique<Flows>(asked));
    ClientState::SwitchClientState(LudoClientState::Online);
    asked.clear();
  }
  ~AppLifeTest() override { ClientState::SwitchClientState(LudoClientState::Offline); }
};

// Friends see who put the game aside, and what he is at once he is back.
TEST_F(AppLifeTest, OnlyAHiddenWindowMeansAway) {
  QWindow window;
  const AppLife life(&window);
  window.show();
  Coordinator().UpdateSelfStatus(FriendStatus::Matchmaking);
  window.showFullScreen();
  window.showMinimized();
  window.hide();
  window.show();
  EXPECT_THAT(asked, ElementsAre("Matchmaking", "Offline", "Matchmaking"));
}

TEST_F(AppLifeTest, PuttingTheGameAsideEndsTheSearch) {
  QWindow window;
  const AppLife life(&window);
  window.show();
  ServiceLocator::Find<AccountManager>()->userModel =
      std::make_shared<User>(User{{"u42", "42", "me", "Me", 3}});
  Coordinator().OpenPanel<Panel_MatchMaking>(false)->Setup({4, 100, Arena_Type::Arena_Yazd, 12});
  window.hide();
  EXPECT_TRUE(Coordinator().PanelIsUp<Panel_Main>());
  EXPECT_THAT(asked, ElementsAre("Matchmaking", "Menu", "profile", "Offline"));
}
