#include "model/GameConfigurationManager.h"

#include <gtest/gtest.h>

#include "model/ClientState.h"
#include "platform/GameClock.h"
#include "tests/platform/DataFolderFixture.h"

using GameConfigurationManagerTest = DataFolderFixture;

static std::shared_ptr<GameConfig> Build(ProductionEnvironment environment) {
  auto build = std::make_shared<GameConfig>();
  build->productionEnvironment = environment;
  build->domesticMWServerURL = "domestic";
  build->foreignMWServerURL = "foreign";
  build->stageURL = "stage";
  build->customURL = "custom";
  build->supportMail = "main";
  build->editionSupportMail = "edition";
  build->localNakama.Host = "local";
  return build;
}

TEST_F(GameConfigurationManagerTest, FollowsTheBuildAndTheRegion) {
  using enum ProductionEnvironment;
  const struct {
    ProductionEnvironment environment;
    bool region;
    const char *server, *support, *nakamaHost;
    bool stickers;
    int language;
  } cases[] = {
      {DomesticProduction, true, "domestic", "main", "", true, 2},
      {DomesticProduction, false, "domestic", "edition", "", false, 0},
      {ForeignProduction, true, "foreign", "main", "", false, 1},
      {ForeignProduction, false, "foreign", "main", "", false, 1},
      {Stage, true, "stage", "main", "local", true, 2},
      {Custom, false, "custom", "edition", "local", false, 0},
  };
  for (const auto& expected : cases) {
    SCOPED_TRACE(EnumName(expected.environment).toStdString());
    ClientState::isVarezoduNabar = expected.region;
    const GameConfigurationManager config(Build(expected.environment));
    EXPECT_EQ(config.ServerURL, expected.server);
    EXPECT_EQ(config.SupportMail, expected.support);
    EXPECT_EQ(config.NakamaConnection.Host, expected.nakamaHost);
    EXPECT_EQ(config.StickerEnabled, expected.stickers);
    EXPECT_EQ(config.ChatpackEnabled, expected.stickers);
    EXPECT_EQ(config.SelectedLanguage(), expected.language);
  }
}

TEST_F(GameConfigurationManagerTest, AChangedHostOutlivesAResetInTestBuilds) {
  for (const auto& [environment, host] : {std::pair(ProductionEnvironment::Stage, "other"),
                                          std::pair(ProductionEnvironment::DomesticProduction, "")}) {
    const auto build = Build(environment);
    GameConfigurationManager(build).NakamaConnection.Host = "other";
    EXPECT_EQ(GameConfigurationManager(build).NakamaConnection.Host, host);
  }
}

TEST_F(GameConfigurationManagerTest, TheServersClockIgnoresTheDevices) {
  GameClock& clock = GameClock::Instance();
  GameConfigurationManager config(Build(ProductionEnvironment::Stage));
  const auto device = QDateTime::fromSecsSinceEpoch(2000000000, Qt::UTC);
  clock.SetUtcNow(device);
  EXPECT_FALSE(config.HasServerTime());
  EXPECT_EQ(config.GetCurrentServerTimeUtc(), device);

  config.SetServerTime(1700000000);
  clock.Advance(10);
  clock.secondsAsleep = [asleep = clock.secondsAsleep()] { return asleep + 3600; };
  clock.SetUtcNow(device.addDays(-300));
  EXPECT_TRUE(config.HasServerTime());
  EXPECT_EQ(config.GetCurrentServerTimeUtc().toSecsSinceEpoch(), 1700003610);
}

TEST_F(GameConfigurationManagerTest, RemembersTheLanguageAndTheSeenAnnouncements) {
  GameConfigurationManager first(Build(ProductionEnvironment::ForeignProduction));
  first.SetSelectedLanguage(0);
  first.AddSeenDeveloperAnnouncements({"a", "b"});

  GameConfigurationManager second(Build(ProductionEnvironment::ForeignProduction));
  EXPECT_EQ(second.SelectedLanguage(), 0);
  second.AddSeenDeveloperAnnouncements({"a"});
  EXPECT_EQ(GameConfigurationManager(Build(ProductionEnvironment::Stage)).SeenDeveloperAnnouncements(),
            QStringList({"a", "b", "a"}));
}

TEST_F(GameConfigurationManagerTest, TheFirstEntryOfAClanLevelCounts) {
  const auto build = Build(ProductionEnvironment::Stage);
  build->clanProgressions = {{2, {{"first", "", 0}}}, {1, {}}, {2, {{"second", "", 0}}}};
  const GameConfigurationManager config(build);
  EXPECT_EQ(config.ClanProgressionPath.Keys(), QList<int>({2, 1}));
  EXPECT_EQ(config.ClanProgressionPath.At(2).clanProgressionRewardsList.first().rewardName, "first");
}
