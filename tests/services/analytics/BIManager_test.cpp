/*
 * Calls an analytics manager that reports to an AnalyticsFile and compares the exact text lines
 * gathered in the file's sent list. All managers of a test share that one file, and Build empties
 * the list, so an expectation sees only what was sent after the latest Build. Some results also
 * hang on state outside the manager: the player's level comes from an account in the
 * ServiceLocator, and Firebase events depend on a static flag.
 */
#include "services/analytics/BIManager.h"

#include "model/AccountManager.h"
#include "platform/AnalyticsFile.h"
#include "platform/DataFolder.h"
#include "platform/SafeFile.h"
#include "services/analytics/FirebaseInit.h"

using testing::ElementsAre;
using testing::IsEmpty;

class Analytics : public testing::Test {
 protected:
  BIManager Build(Market market, bool developerMode = false) {
    BIManager manager(market, developerMode, file);
    // Drops what the constructor or an earlier manager of the same test left in the list, so that
    // tests can compare it as a whole.
    file->sent.clear();
    return manager;
  }

  const std::shared_ptr<AnalyticsFile> file = std::make_shared<AnalyticsFile>();
};

TEST_F(Analytics, DesignEventsEndWithTheirLastCategory) {
  const BIManager manager = Build(Market::Myket);
  manager.GameAnalyticsDesign("A", "B");
  // An empty category between others keeps its place and gives A::C, while those left out at the
  // end add no colon.
  manager.GameAnalyticsDesign("A", "", "C");
  manager.GameAnalyticsDesign("A", "B", "C", "", "E");
  const QString store = R"( {"Store":"Myket"})";
  EXPECT_THAT(file->sent,
              ElementsAre("Design A:B" + store, "Design A::C" + store, "Design A:B:C::E" + store));
  // The same line goes to disk behind a prefix that ends in "Z "; only the ending is compared, so
  // the rest of the prefix may vary.
  const QString written = SafeFile::Read(DataFolder::Path() + "/analytics.log").value();
  EXPECT_TRUE(written.endsWith("Z " + file->sent.last() + '\n')) << written.toStdString();
}

TEST_F(Analytics, PlayersFallIntoSegments) {
  const BIManager manager = Build(Market::Bazaar);
  const auto segment = [&](int coins, int gems, int winPercentage) {
    manager.SetCustomDimension02(coins, gems, winPercentage);
    return file->sent.last();
  };
  // Each bound still belongs to the lower segment: 1000 coins, 30 gems and 30 percent are all 1,
  // and one more of each gives 2.
  EXPECT_EQ(segment(1000, 30, 30), "Dimension 02 {\"value\":\"Coin(1)_Gem(1)_WP(1)\"}");
  EXPECT_EQ(segment(1001, 31, 31), "Dimension 02 {\"value\":\"Coin(2)_Gem(2)_WP(2)\"}");
  EXPECT_EQ(segment(5001, 101, 31), "Dimension 02 {\"value\":\"Coin(3)_Gem(3)_WP(2)\"}");
}

TEST_F(Analytics, ResourcesMayCarryTheLevel) {
  ServiceLocator::Clear();
  ServiceLocator::Init();
  const auto account = std::make_shared<AccountManager>();
  account->userModel->level = 7;
  ServiceLocator::Register(account);
  // The leading false becomes the flow "sink", and the closing true puts the account's level, 7,
  // into itemId.
  Build(Market::iOS).GameAnalyticsResource(false, CurrencyType::Gem, 20, "Reroll", true);
  EXPECT_THAT(
      file->sent,
      ElementsAre(
          R"(Resource Gem {"flow":"sink","amount":"20","itemType":"Reroll","itemId":"7","Store":"iOS"})"));
}

TEST_F(Analytics, SomeStoresWantNoMetrixEvents) {
  Build(Market::Googleplay).TrackMetrixEvent("ad_ready");
  EXPECT_THAT(file->sent, IsEmpty());
  const BIManager manager = Build(Market::Bazaar);
  manager.TrackMetrixEvent("ad_ready");
  // A name without a slug is dropped, so the list holds a single line after two calls.
  manager.TrackMetrixEvent("unheard of");
  EXPECT_THAT(file->sent, ElementsAre("Metrix " + BIEventSlugs::GetMetrixSlug(BIEvent::AdReady)));
}

TEST_F(Analytics, NamedEventsAreLostUntilTheirServiceIsUp) {
  const BIManager manager = Build(Market::Bazaar);
  FirebaseInit::isInitialized = false;
  manager.FirebaseCostumeEvent("early");
  FirebaseInit::isInitialized = true;
  // The early event was dropped and not queued: once the flag is up, only this one is in the list.
  manager.FirebaseCostumeEvent("MatchWin");
  EXPECT_THAT(file->sent, ElementsAre("Firebase MatchWin"));
}

TEST_F(Analytics, TestBuildsReportNothing) {
  Build(Market::Bazaar, true).GameAnalyticsDesign("Shop");
  EXPECT_THAT(file->sent, IsEmpty());
}

TEST_F(Analytics, RemoteValuesAreTextOrRecords) {
  const BIManager manager = Build(Market::Bazaar);
  // The values are set after the manager was built, so it must not rely on a copy taken in its
  // constructor. With a type given, the text is parsed as JSON; a missing key and the unclosed
  // "[1" both end as nullopt.
  file->remoteConfigs = {{"group", "B"}, {"limits", "[1,2]"}, {"broken", "[1"}};
  EXPECT_EQ(manager.GetRemoteConfigsValue("group"), "B");
  EXPECT_EQ(manager.GetRemoteConfigsValue<QList<int>>("limits"), (QList<int>{1, 2}));
  for (const char* key : {"none", "broken"})
    EXPECT_EQ(manager.GetRemoteConfigsValue<QList<int>>(key), std::nullopt);
}
