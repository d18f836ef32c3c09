/*
 * Checks that a saved server response is used again only while the server announces the time it
 * was saved with. Load and Save each build a new ResponseCache, so whatever passes between them
 * has gone through storage and not through memory.
 */
#include "services/files/ResponseCache.h"

#include "platform/LocalFiles.h"
#include "tests/platform/DataFolderFixture.h"
#include "tests/platform/FullDisk.h"

class CachedResponses : public DataFolderFixture {
 protected:
  static std::optional<QString> Load(const QString& key, const QString& announced) {
    ResponseCache cache;  // a new start
    // A null time means that the server has announced nothing for the key, while an empty one is
    // entered like any other.
    if (!announced.isNull()) cache.ServerModelChangeDates[key] = announced;
    return cache.TryLoadResponseFromCache(key);
  }
  static void Save(const QString& key, const QString& announced, const QString& response) {
    ResponseCache cache;
    cache.ServerModelChangeDates[key] = announced;
    cache.SaveResponseToCache(key, response);
  }
};

TEST_F(CachedResponses, StandInWhileTheServerAnnouncesTheSameTime) {
  Save("shop_package_timestampAvatar", "T1", "[1]");
  Save("shop_package_timestampDice", "T1", "[2]");
  EXPECT_EQ(Load("shop_package_timestampAvatar", "T1"), "[1]");
  EXPECT_EQ(Load("shop_package_timestampDice", "T1"), "[2]");
  EXPECT_EQ(Load("shop_package_timestampDice", "T2"), std::nullopt);
  EXPECT_EQ(Load("shop_package_timestampDice", {}), std::nullopt);  // no configuration yet
  EXPECT_EQ(Load("", ""), std::nullopt);                            // requests without a key
}

TEST_F(CachedResponses, AreStoredOnlyWithATime) {
  ResponseCache cache;
  cache.SaveResponseToCache("level_timestamp", "[1]");
  EXPECT_TRUE(LocalFiles::ReadTextData("level_timestamp").isNull());
}

TEST_F(CachedResponses, AreAbsentWithoutTheirFile) {
  Save("level_timestamp", "T1", "[1]");
  // The time is still stored but the text is gone. The next Save has the same time T1 and must
  // write the file all the same.
  QFile::remove(DataFolder::Path() + "level_timestamp");
  EXPECT_EQ(Load("level_timestamp", "T1"), std::nullopt);
  Save("level_timestamp", "T1", "[2]");
  EXPECT_EQ(Load("level_timestamp", "T1"), "[2]");
}

TEST_F(CachedResponses, GetNoTimeWhenTheirFileIsNotWritten) {
  Save("level_timestamp", "T1", "[1]");
  {
    // The disk is full only inside this block, so the first save succeeds and the loads below run
    // under normal conditions.
    const FullDisk full;
    Save("level_timestamp", "T2", "a list that is longer than the disk has room for");
  }
  EXPECT_EQ(Load("level_timestamp", "T2"), std::nullopt);
  // The failed save must leave both the old text and its time in place. Had T2 been stored, the
  // old list would pass for the new one.
  EXPECT_EQ(Load("level_timestamp", "T1"), "[1]");
}

TEST_F(CachedResponses, AreAskedForAgainOnceForgotten) {
  Save("level_timestamp", "T1", "{");
  ResponseCache().ForgetResponse("level_timestamp");
  // T1 is still the announced time, so only the forgetting can make this load fail.
  EXPECT_EQ(Load("level_timestamp", "T1"), std::nullopt);
}
