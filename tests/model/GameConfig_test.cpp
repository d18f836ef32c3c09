#include "model/GameConfig.h"

#include <gtest/gtest.h>

#include "platform/DataFolder.h"
#include "platform/SafeFile.h"

static GameConfig LoadWith(const QByteArray& changes) {
  const QString file = DataFolder::Path() + "/build.json";
  SafeFile::Write(file, changes);
  qputenv("LUDO_BUILD", file.toUtf8());
  return GameConfig::Load();
}

TEST(GameConfig, AFileBesideTheGameChangesWhatItNames) {
  const GameConfig built = LoadWith("{}");
  EXPECT_EQ(built.productionEnvironment, ProductionEnvironment::Stage);
  EXPECT_FALSE(built.stageURL.isEmpty());
  EXPECT_FALSE(built.tips.isEmpty());

  const GameConfig changed =
      LoadWith(R"({"market": "Myket", "clientVersionCode": 15, "localNakama": {"host": "10.0.0.2"}})");
  EXPECT_EQ(changed.market, Market::Myket);
  EXPECT_EQ(changed.clientVersionCode, 15);
  EXPECT_EQ(changed.localNakama.Host, "10.0.0.2");
  EXPECT_EQ(changed.localNakama.Port, built.localNakama.Port);
  EXPECT_EQ(changed.stageURL, built.stageURL);
}

TEST(GameConfig, ABrokenFileChangesNothing) {
  const GameConfig built = LoadWith("{}");
  for (const char* broken : {"{", "", R"({"clientVersion": "9", "clientVersionCode": "new"})"})
    EXPECT_EQ(ToJsonText(LoadWith(broken)), ToJsonText(built)) << broken;
}
