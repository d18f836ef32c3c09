/*
 * Exercises the leaderboard panel in two ways: filled by hand as a screen for the shared
 * ScreensTest, and against a server whose accounts and clans are seeded here. The server tests
 * open the panel, switch its tabs and wait for the loading mark to end before they read the top
 * three, the list below them and the player's own record. Between them they cover overlapping
 * requests, failed answers, a season that has ended and the clan boards. The short row is the
 * exception, as its template is loaded without a panel.
 */
#include <QQmlComponent>

#include "model/GameConfigurationManager.h"
#include "platform/Settings.h"
#include "screens/rankings/Panel_Leaderboard.h"
#include "services/texts/Localization.h"
#include "services/texts/LudoExtension.h"
#include "tests/TemplateEngine.h"
#include "tests/app/OnlineFixture.h"
#include "tests/screens/ScreensTest.h"

// Puts the timer, the button and one row in each list by hand after the tab is chosen, so that the
// screen has them without waiting for any board to load.
static Screen* OpenRanking(Panel_Leaderboard::GeneralTab tab) {
  auto* panel = Coordinator().OpenPanel<Panel_Leaderboard>(false);
  panel->SwitchGeneralTab(tab);
  panel->timerShown = true;
  panel->currentButton = true;
  panel->currentList.Append(new List_LeaderboardItem);
  panel->currentSelfRecord.Append(new List_LeaderboardItem);
  panel->currentSelfRecord.at(0)->GroupNullSetup({});
  return panel;
}

INSTANTIATE_TEST_SUITE_P(
    Ranking, ScreensTest,
    testing::Values(Opening{"Players", [] { return OpenRanking(Panel_Leaderboard::PlayersTab); }},
                    Opening{"Clans", [] { return OpenRanking(Panel_Leaderboard::ClansTab); }}),
    OpeningName);

using ShortLeaderboardRow = GameFixture;

// No screen shows this row yet, so its template is loaded by itself.
TEST_F(ShortLeaderboardRow, HasAMedalForTheFirstThree) {
  // One engine serves all languages and ranks and gathers its complaints, so the single check at
  // the end covers every row that was loaded.
  TemplateEngine engine;
  QQmlComponent component(&engine, QUrl("qrc:/Ludo/ShortLeaderboardRow.qml"));
  const std::pair<const char*, const char*> medals[] = {{"3", "rank-3.svg"}, {"4", ""}, {"-", ""}};
  // The row counts as the player's own in language 0 only, which takes both kinds of row through
  // the template.
  for (int language = 0; language < 3; ++language) {
    Localization::Instance().Select(language);
    for (const auto& [rank, medal] : medals) {
      LeaderboardItem row;
      row.Setup({.rank = rank, .profileName = "Tara", .score = "50"}, language == 0);
      EXPECT_EQ(row.rankBadgeIcon.value().fileName(), medal) << rank;
      // Declared after the row, the view is destroyed before it and never outlives the object it
      // is bound to.
      const std::unique_ptr<QObject> view(
          component.createWithInitialProperties({{"row", QVariant::fromValue(&row)}}));
      EXPECT_TRUE(view) << component.errorString().toStdString();
    }
  }
  EXPECT_THAT(engine.complaints, testing::IsEmpty());
}

struct RankingTest : OnlineFixture {
  enum { AllTime, Monthly, Weekly };  // tabs of the players
  Panel_Leaderboard* panel = nullptr;

  // Five accounts score in the week and two others in the month, so the weekly board fills the top
  // three and leaves two for the list, while the monthly one can't fill its third place. The wait
  // at the end lets the configuration arrive before a test opens the panel.
  RankingTest() {
    for (const int score : {50, 40, 30, 20, 10}) server.backend().accounts.Create("").weekScore = score;
    for (const int score : {7, 5}) server.backend().accounts.Create("").monthScore = score;
    EXPECT_TRUE(Until([] { return !Configuration()->MonthlyLeaderboardSetKey.isEmpty(); }));
  }
  void Open() {
    panel = coordinator.OpenPanel<Panel_Leaderboard>(false);
    panel->Setup();
    EXPECT_TRUE(IsShown());
  }
  bool IsShown() {
    return Until([&] { return !panel->loading; });
  }
  // Founds the clan directly in the server's data. The experience can be added only afterwards,
  // because it needs the id that founding returns.
  void Clan(const QString& founder, const QString& name, int experience) {
    auto& clans = server.realtime().clans;
    const JsonObject wishes{{"name", name}, {"avatar_url", "3"}, {"open", true}, {"max_count", 30}};
    const QString id = clans.Found(founder, wishes).record.Id;
    clans.AddExperience(id, founder, experience);
  }
};

TEST_F(RankingTest, OnlyTheBoardThatWasAskedForLastIsShown) {
  Open();
  EXPECT_FALSE(panel->topThree.at(2)->rewardText.value().isEmpty());
  // Three delayed answers make the three switches overlap, so that requests for tabs already left
  // are still under way when the last one is asked for.
  server.Disturb("api/v1/scoreboard/", {.delay = 30, .times = 3});
  for (const int tab : {Weekly, Monthly, Weekly}) panel->SwitchBoardTab(tab);
  EXPECT_TRUE(IsShown());
  // Leaves time for an outdated answer to come in late; without it the checks could pass before
  // the wrong board had a chance to replace the right one.
  Pass(1);
  EXPECT_EQ(panel->topThree.at(0)->scoreText.value(), LudoExtension::ToFixFarsi("50"));
  // Of the five weekly scores, 50, 40 and 30 stand in the top three, which leaves 20 and 10 for
  // the list.
  EXPECT_EQ(panel->currentList.size(), 2);
  EXPECT_EQ(panel->currentSelfRecord.size(), 1);

  panel->SwitchBoardTab(Monthly);
  EXPECT_TRUE(IsShown());
  EXPECT_EQ(panel->topThree.at(1)->rankText.value(), "2");
  // Only two accounts have a monthly score. The third place was filled by the weekly board just
  // before, so its rank and reward have to be wiped.
  EXPECT_EQ(panel->topThree.at(2)->rankText.value(), "-");
  EXPECT_EQ(panel->topThree.at(2)->rewardText.value(), "");
  EXPECT_EQ(panel->currentList.size(), 0);

  server.Disturb("api/v1/scoreboard/", {.status = 500});
  panel->SwitchBoardTab(AllTime);
  EXPECT_TRUE(IsShown()) << "a failure ends the mark too";
  EXPECT_FALSE(panel->timerShown);
}

// The server may not have begun the next season yet: then the old one's clock stands, and can be asked again.
TEST_F(RankingTest, AnEndedSeasonGivesWayToTheNextOne) {
  // A reminder counts as set when its stored value differs from the setting's fallback.
  const auto reminded = [](const Setting<int>& reminder) {
    return KeyValueStore::Instance().Get(reminder) != reminder.fallback;
  };
  // The monthly season ended five seconds ago as far as the client knows, while the weekly one,
  // which the panel opens with, is still running.
  Configuration()->MonthlyLeaderboardEndDate = Clock().UtcNow().toSecsSinceEpoch() - 5;
  Open();
  EXPECT_FALSE(panel->currentButton);
  EXPECT_TRUE(reminded(Settings::WeeklyLeaderboardReminder));
  // This is the path that renews the season, not the "api/v1/scoreboard/" of the boards. With it
  // failing, the end date stays in the past, the button to ask again appears and no monthly
  // reminder is set.
  server.Disturb("api/scoreboard/", {.status = 500});
  panel->SwitchBoardTab(Monthly);
  EXPECT_TRUE(Until([&] { return panel->currentButton.value(); }));
  EXPECT_FALSE(reminded(Settings::MonthlyLeaderboardReminder));

  // The failure was spent on the first attempt, so asking again brings an end date in the future,
  // and with it the reminder.
  panel->ShowCurrentLeaderboard();
  EXPECT_TRUE(IsShown());
  EXPECT_GT(Configuration()->MonthlyLeaderboardEndDate, Clock().UtcNow().toSecsSinceEpoch());
  EXPECT_TRUE(reminded(Settings::MonthlyLeaderboardReminder));
  EXPECT_FALSE(panel->currentButton);
}

TEST_F(RankingTest, ClansShowTheOwnOneOrTheWayToOne) {
  auto& bots = server.realtime().matches.bots;
  // None of these three clans is the player's, so his own record leads to the clan tab of the home
  // panel instead of showing a rank.
  for (const int number : {1, 2, 3})
    Clan(bots.At(number).player.UserID, "Wolves" + QString::number(number), 900);
  Open();
  panel->SwitchGeneralTab(Panel_Leaderboard::ClansTab);
  EXPECT_TRUE(IsShown());
  EXPECT_TRUE(panel->timerShown);
  EXPECT_FALSE(panel->topThree.at(0)->rewardText.value().isEmpty());
  ASSERT_EQ(panel->currentSelfRecord.size(), 1);
  panel->currentSelfRecord.at(0)->Click();
  auto* home = coordinator.PanelAtDepth<Panel_Main>(1);
  ASSERT_TRUE(home);
  EXPECT_EQ(home->tabManager.currentIndex, Panel_Main::ClanTab);

  // With 100 experience against 900 for each of the others, the player's clan comes fourth. It is
  // therefore the only row below the top three and is also repeated as his own record.
  Clan(Realtime()->GetNakamaUserId(), "Mine", 100);
  Open();
  panel->SwitchGeneralTab(Panel_Leaderboard::ClansTab);
  EXPECT_TRUE(IsShown());
  ASSERT_EQ(panel->currentList.size(), 1);
  EXPECT_TRUE(panel->currentList.at(0)->isSelf);
  ASSERT_EQ(panel->currentSelfRecord.size(), 1);
  EXPECT_EQ(panel->currentSelfRecord.at(0)->nameText.value(), "Mine");
  EXPECT_EQ(panel->currentSelfRecord.at(0)->rankText.value(), "4");
  // The second clan board has neither a clock nor rewards, so what the first one showed of both
  // must disappear.
  panel->SwitchBoardTab(1);
  EXPECT_TRUE(IsShown());
  EXPECT_FALSE(panel->timerShown);
  EXPECT_EQ(panel->topThree.at(0)->rewardText.value(), "");
}
