#include "platform/KeyValueStore.h"

#include "platform/SafeFile.h"
#include "tests/platform/DataFolderFixture.h"
#include "tests/platform/FullDisk.h"

static const Setting<int> Arena{"CurrentArenaIndex", 3};
static const Setting<QString> Session{"SESSION", "none", Storage::Secret};

class StoredSettings : public DataFolderFixture {
 protected:
  QByteArray File() { return SafeFile::Read(PathOf("settings.json")).value_or(QByteArray()); }
  void OldFile(const QByteArray& content) {
    SafeFile::Write(PathOf("settings.json"), content);
    Restart();
  }

  KeyValueStore& store = KeyValueStore::Instance();
};

TEST_F(StoredSettings, LastFromTheSaveOn) {
  store.Set(Arena, 5);
  store.Set(Session, "s1");
  store.Save();
  store.Set(Arena, 6);
  store.Set(Session, "s2");
  Restart();
  EXPECT_EQ(store.Get(Arena), 5);
  EXPECT_EQ(store.Get(Session), "s1");
  store.Delete(Arena);
  store.Delete(Session);
  store.Save();
  Restart();
  EXPECT_EQ(store.Get(Arena), 3);
  EXPECT_FALSE(store.Has(Session));
}

TEST_F(StoredSettings, ProtectASecretThatWasStoredInTheClear) {
  OldFile(R"({"SESSION":"{\"token\":\"t1\"}","CurrentArenaIndex":5})");
  EXPECT_TRUE(store.Has(Session));
  EXPECT_EQ(store.Get(Session), R"({"token":"t1"})");
  store.Finish();
  EXPECT_FALSE(File().contains("t1"));
  Restart();
  EXPECT_EQ(store.Get(Session), R"({"token":"t1"})");
  EXPECT_EQ(store.Get(Arena), 5);
}

TEST_F(StoredSettings, KeepTheClearTextUntilTheSecretIsWritten) {
  OldFile(R"({"SESSION":"t1"})");
  store.Set(Session, "t2");
  {
    const FullDisk full;
    store.Finish();
  }
  EXPECT_EQ(File(), R"({"SESSION":"t1"})");
  store.Finish();
  EXPECT_FALSE(File().contains("t1"));
  Restart();
  EXPECT_EQ(store.Get(Session), "t2");
}

TEST_F(StoredSettings, NeverStopTheStartWhenDamaged) {
  for (const char* damaged : {"", "{", "[1]", "\xff\xfe", R"({"CurrentArenaIndex":"many","SESSION":[1]})"}) {
    OldFile(damaged);
    EXPECT_EQ(store.Get(Arena), 3) << damaged;
    EXPECT_EQ(store.Get(Session), "none") << damaged;
  }
}

// A game may be ended without a word.
TEST_F(StoredSettings, ReachTheDiskByThemselves) {
  store.Set(Arena, 5);
  store.Set(Session, "s1");
  Clock().Advance(1);
  store.Set(Arena, 6);
  store.Save();  // while the first one still writes
  Restart();
  EXPECT_EQ(store.Get(Arena), 6);
  EXPECT_EQ(store.Get(Session), "s1");
}
