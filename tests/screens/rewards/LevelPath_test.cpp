/*
 * Checks the path of levels, on which a player claims the chest of one level after another, and
 * the popup for a new level, which may lead to the question for stars. LevelPath plays online: its
 * constructor changes the player on the server and refreshes the profile, then the tests claim and
 * watch target, the index of the chest that waits. LevelUp plays offline and starts the game anew
 * in each Open, because the market has to be known from the start.
 */
#include <gmock/gmock.h>

#include "frame/popups/Popup_SmoothMessage.h"
#include "match/Panel_OfflineLudoGame.h"
#include "platform/Settings.h"
#include "screens/home/Popup_RateUs.h"
#include "screens/profile/Panel_Profile.h"
#include "screens/rewards/path/Popup_LevelUp.h"
#include "screens/rewards/path/Popup_Progression.h"
#include "screens/rewards/reveal/Popup_Chest.h"
#include "services/texts/Localization.h"
#include "tests/app/GameFixture.h"
#include "tests/app/OnlineFixture.h"

// A player of level 10 who has opened the chests of the first two levels.
struct LevelPath : OnlineFixture {
  static constexpr const char* claim = "v2/rpc/claim_nakama_reward";
  PlayerAccount& player = *server.backend().accounts.Numbered(Account()->Id().toInt());

  LevelPath() {
    // Level 1 begins without experience, so nine spans make level 10.
    player.xp = 9 * PlayerAccount::levelSpan;
    // Level 1 has no entry of its own: with 2 alone in the set, the chest of level 3 is the next.
    player.chests = {2};
    // What was fetched before the change is dropped, so the tests see only what the refresh
    // brings.
    Account()->NakamaPersistentData.reset();
    RefreshProfile();
  }
  void RefreshProfile() {
    bool isRefreshed = false;
    coordinator.UpdateProfileData([&] { isRefreshed = true; });
    EXPECT_TRUE(Until([&] { return isRefreshed; }));
  }
  Popup_Progression* Open() {
    auto* path = coordinator.OpenPopup<Popup_Progression>(true);
    path->Setup();
    EXPECT_TRUE(Until([=] { return path->ready.value(); }));
    return path;
  }
  // Waits for the end of the claim, whatever its outcome; the tests judge that themselves.
  void Claim(Popup_Progression* path) {
    path->ClaimButton();
    EXPECT_TRUE(Until([=] { return !path->claiming; }));
  }
  void AnswerClaim(int code, const char* rewards = "[]") {
    // A refusal also travels with status 200: the real code is in the payload, which is JSON
    // written as a string inside JSON. Codes under 300 count as success.
    const JsonObject reply{{"success", code < 300}, {"code", code}, {"message", rewards}};
    server.Disturb(claim,
                   {.status = 200, .body = JsonObject{{"payload", reply.ToJsonString()}}.ToJsonString()});
  }
};

TEST_F(LevelPath, ShowsWhatIsReachedAndWhichChestWaits) {
  Localization::Instance().Select(0);
  const auto* path = Open();
  EXPECT_EQ(path->cliamReadyLevelText.value(), "Level 3");
  // Indexes start at 0, so 2 is level 3, and 9 below is level 10, the last one reached.
  EXPECT_EQ(path->target, 2);
  EXPECT_EQ(path->levels.size(), 75);
  EXPECT_TRUE(path->levels.at(9)->unlocked);
  EXPECT_FALSE(path->levels.at(10)->unlocked);
  Localization::Instance().Select(2);
  EXPECT_EQ(Open()->cliamReadyLevelText.value(), "سطح ۳");
}

TEST_F(LevelPath, ALevelsChestOpensAboveThePathAndTheNextOneWaits) {
  auto* path = Open();
  AnswerClaim(
      200, R"([{"currency_name":"coin","amount":25},{"currency_name":"SupportPlanPackage_A","amount":3}])");
  // Called without waiting, so that this claim is still running when the next one is tried.
  path->ClaimButton();
  Claim(path);  // while one runs, another touch does nothing
  EXPECT_EQ(server.CountSeen(claim), 1);
  auto* chest = Shown<Popup_Chest>();
  ASSERT_TRUE(chest);
  EXPECT_EQ(path->target, 3);
  // Touches the chest until its cards lie together. A wait that runs out shows in the size
  // asserted next.
  Until([&] {
    chest->DoBasedState();
    return chest->summary.size() > 0;
  });
  ASSERT_EQ(chest->summary.size(), 2);
  EXPECT_EQ(chest->summary.at(0)->effect, 0);
  EXPECT_TRUE(chest->summary.at(1)->picture.value().fileName().startsWith("Zede"));
}

TEST_F(LevelPath, OnlyAChestThatIsTakenMakesRoomForTheNext) {
  auto* path = Open();
  // The code answered and the target expected after it. One path goes through all of them, so the
  // order matters: the target stays at 2 until 409, the chest already taken, moves it to 3.
  const std::pair<int, int> cases[] = {{500, 2}, {406, 2}, {409, 3}};
  for (const auto& [code, target] : cases) {
    // The server's player has to agree with the answer, or a refreshed profile would still offer
    // level 3.
    if (code == 409) player.chests.insert(3);
    AnswerClaim(code);
    Claim(path);
    EXPECT_EQ(path->target, target) << code;
    EXPECT_TRUE(Shown<Popup_SmoothMessage>()) << "nothing was won";
  }
}

TEST_F(LevelPath, WhoHasRisenMeanwhileClaimsWithTheNextTouch) {
  auto* path = Open();
  Pass(0.5);
  // The experience grows on the server only. The first touch finds that out, unlocks level 11 and
  // sends no claim; the second one claims.
  player.xp += PlayerAccount::levelSpan;
  Claim(path);
  EXPECT_EQ(server.CountSeen(claim), 0);
  EXPECT_TRUE(path->levels.at(10)->unlocked);
  Claim(path);
  EXPECT_TRUE(Shown<Popup_Chest>());
}

TEST_F(LevelPath, TheProfileBeneathTellsWhetherAChestIsLeft) {
  // At level 10 this leaves a single chest, so one claim empties the path.
  player.chests = {2, 3, 4, 5, 6, 7, 8, 9};
  Account()->NakamaPersistentData.reset();
  auto* profile = coordinator.OpenPanel<Panel_Profile>(false);
  profile->Setup(false);
  // Unless the profile has first told of a waiting chest, the false below would prove nothing.
  ASSERT_TRUE(Until([=] { return profile->progressionReady.value(); }));
  Claim(Open());
  EXPECT_FALSE(profile->progressionReady);
}

TEST_F(LevelPath, LeadsToTheProfileButNotOutOfAMatch) {
  Open()->Close();
  EXPECT_TRUE(coordinator.PanelIsUp<Panel_Profile>());
  // The same Close now happens above a match, which has to stay where it is.
  coordinator.OpenPanel<Panel_OfflineLudoGame>(false);
  Open()->Close();
  EXPECT_TRUE(coordinator.PanelIsUp<Panel_OfflineLudoGame>());
  EXPECT_FALSE(Shown<Popup_Progression>());
}

struct LevelUp : GameFixture {
  // In the game of a store, whose player has just come so far.
  Popup_LevelUp* Open(Market market, int wins) {
    // The market is put in a file that LUDO_BUILD names, and this comes before Start so that the
    // game begins as that store's build.
    SafeFile::Write(PathOf("build"), JsonObject{{"market", int(market)}}.ToJsonString().toUtf8());
    qputenv("LUDO_BUILD", PathOf("build").toUtf8());
    Coordinator().Start(std::make_unique<OfflineFlows>(asked));
    Account()->userModel = std::make_shared<User>();
    Account()->userModel->level = 16;
    Account()->statisticsData.gamesWon = wins;
    auto* popup = Coordinator().OpenPopup<Popup_LevelUp>(false);
    popup->Setup();
    return popup;
  }
};

// Its button always closes.
TEST_F(LevelUp, WhoHasWonTwiceIsAskedForStars) {
  // The first case fulfils every condition, and each of the others breaks just one: too few wins,
  // or another market.
  const struct {
    Market market;
    int wins;
    bool asks;
  } cases[] = {{Market::Bazaar, 2, true},
               {Market::Bazaar, 1, false},
               {Market::Website, 2, false},
               {Market::Googleplay, 2, false}};
  for (const auto& [market, wins, asks] : cases) {
    auto* popup = Open(market, wins);
    EXPECT_NE(popup->levelStarImage.value(), popup->levelStarImageOld.value());
    popup->LevelUpButton();
    EXPECT_FALSE(popup->IsOpen());
    EXPECT_EQ(Coordinator().PopupIsUp<Popup_RateUs>(), asks) << int(market) << " " << wins;
  }
  // The same market and wins have asked in the loop, so only this setting can make the difference.
  KeyValueStore::Instance().Set(Settings::PlayerRated, true);
  Open(Market::Bazaar, 2)->LevelUpButton();
  EXPECT_FALSE(Coordinator().PopupIsUp<Popup_RateUs>()) << "once is enough";
}
