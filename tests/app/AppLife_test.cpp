#include "app/AppLife.h"

#include <gmock/gmock.h>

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
