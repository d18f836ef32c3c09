/*
 * Counts the starts and ends of matches and checks which of them, and which onboarding steps, are
 * reported to analytics. The counts are read back from the KeyValueStore, and the reports from an
 * AnalyticsFile that keeps them in sent.
 */
#include "services/texts/MatchCounters.h"

#include "model/AccountManager.h"
#include "platform/AnalyticsFile.h"
#include "services/analytics/BIManager.h"
#include "services/analytics/FirebaseInit.h"

using testing::ElementsAre;
using testing::IsEmpty;
using enum OnboardingState;

class MatchCountersTest : public testing::Test {
 protected:
  MatchCountersTest() {
    KeyValueStore::Instance().Reload();  // nothing was saved
    FirebaseInit::isInitialized = true;
    ServiceLocator::Clear();
    ServiceLocator::Init();
    ServiceLocator::Register(account);
    ServiceLocator::Register(std::make_shared<BIManager>(Market::Bazaar, false, analytics));
    // Whatever the set-up itself has sent is dropped, so that the tests can compare the whole
    // list.
    analytics->sent.clear();
  }
  static int Stored(const char* key) { return KeyValueStore::Instance().Get(Setting<int>{key}); }

  const std::shared_ptr<AccountManager> account = std::make_shared<AccountManager>();
  const std::shared_ptr<AnalyticsFile> analytics = std::make_shared<AnalyticsFile>();
  // Members are built before the constructor body runs, so counters cannot count on finding this
  // test's services while it is being constructed.
  MatchCounters counters;
};

TEST_F(MatchCountersTest, EachEndCountsForItselfAndForAll) {
  EXPECT_FALSE(counters.IsPlayedBefore());
  counters.Offline_2_Lose();
  EXPECT_TRUE(counters.IsPlayedBefore());
  counters.Online_4_Win();
  counters.Online_2_Lose();
  EXPECT_EQ(Stored("WIN_ONLINE_4_MATCH"), 1);
  EXPECT_EQ(Stored("LOSE_ONLINE_2_MATCH"), 1);
  EXPECT_EQ(Stored("LOSE_OFFLINE_2_MATCH"), 1);
  // The two online ends share one total, and the offline end goes only into its own.
  EXPECT_EQ(Stored("FINISH_MATCH"), 2);
  EXPECT_EQ(Stored("FINISH_MATCH_OFFLINE"), 1);
}

TEST_F(MatchCountersTest, TheSecondStartAndTheTenthEndAreReported) {
  counters.Online_2_Load();
  EXPECT_THAT(analytics->sent, IsEmpty());
  // Starts are counted over both kinds of online match: the first of these three is the second
  // start and is reported, the other two are not. In the same way the tenth end below reports and
  // the eleventh stays silent.
  for (int i = 0; i < 3; ++i) counters.Online_4_Load();
  for (int i = 0; i < 11; ++i) counters.Online_4_Lose();
  EXPECT_THAT(analytics->sent,
              ElementsAre(R"(Design Onboarding:OnlineMatch_2_Started_18:0 {"Store":"Bazaar"})",
                          "Firebase Played10OnlineMatches"));
}

TEST_F(MatchCountersTest, AStepIsReportedOnceAndOnlyOfNewPlayers) {
  account->wallet->SetCurrency(CurrencyType::XP, 100);
  counters.OnboardingActionHappened(ArenaTap);
  EXPECT_THAT(analytics->sent, IsEmpty());
  // 100 XP is already too much for a new player and 99 is not. The step that was kept silent above
  // must not be marked as done, or it could not be reported now.
  account->wallet->SetCurrency(CurrencyType::XP, 99);
  counters.OnboardingActionHappened(ArenaTap);
  counters.OnboardingActionHappened(ArenaTap);
  EXPECT_THAT(analytics->sent, ElementsAre(R"(Design Onboarding:ArenaTap_7:99 {"Store":"Bazaar"})"));
  EXPECT_EQ(Stored("ArenaTap"), 1);
}
