#include "app/AppLife.h"

#include "screens/home/Panel_Main.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "tests/app/OnlineFixture.h"

struct AppLifeTest : OnlineFixture {
  AppLifeTest() { Pass(1); }  // home tells the others, too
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
  coordinator.UpdateSelfStatus(FriendStatus::Matchmaking);
  window.showFullScreen();
  EXPECT_TRUE(FriendsSee("Matchmaking"));
  window.hide();
  EXPECT_TRUE(FriendsSee("Offline"));
  window.show();
  EXPECT_TRUE(FriendsSee("Matchmaking"));
}

TEST_F(AppLifeTest, PuttingTheGameAsideEndsTheSearch) {
  window.show();
  coordinator.OpenPanel<Panel_MatchMaking>(false)->Setup({4, 100, Arena_Type::Arena_Yazd, 12});
  window.hide();
  EXPECT_TRUE(AtHome());
  EXPECT_TRUE(FriendsSee("Offline"));
}
