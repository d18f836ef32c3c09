#include "platform/LocalFiles.h"

#include "platform/SafeFile.h"
#include "tests/platform/DataFolderFixture.h"
#include "tests/platform/FullDisk.h"

class LocalFilesTest : public DataFolderFixture {};

TEST_F(LocalFilesTest, LieBesideTheDataFolderAsTheyAlwaysDid) {
  EXPECT_TRUE(LocalFiles::WriteData("سلام", "booster"));
  EXPECT_EQ(SafeFile::Read(DataFolder::Path() + "booster"), QByteArray("سلام"));
  EXPECT_EQ(LocalFiles::ReadTextData("booster"), "سلام");
  EXPECT_TRUE(LocalFiles::ReadTextData("other").isNull());
}

TEST_F(LocalFilesTest, KeepTheirTextWhenAWriteFails) {
  EXPECT_TRUE(LocalFiles::WriteData("old", "booster"));
  EXPECT_TRUE(QCoro::waitFor(LocalFiles::WriteDataAsync("old", "catalog_ludo.json")));
  {
    const FullDisk full;
    EXPECT_FALSE(LocalFiles::WriteData("new and longer than before", "booster"));
    EXPECT_FALSE(
        QCoro::waitFor(LocalFiles::WriteDataAsync("new and longer than before", "catalog_ludo.json")));
  }
  EXPECT_EQ(LocalFiles::ReadTextData("booster"), "old");
  EXPECT_EQ(SafeFile::Read(PathOf("catalog_ludo.json")), QByteArray("old"));
}

// The last words of private chats stand there.
TEST_F(LocalFilesTest, AreTheirUsersOnly) {
  LocalFiles::WriteData("secret", "chats");
  const auto others = QFile::ReadGroup | QFile::ExeGroup | QFile::ReadOther | QFile::ExeOther;
  for (const QString& path : {DataFolder::Path(), DataFolder::Path() + "chats"})
    EXPECT_FALSE(QFileInfo(path).permissions() & others) << path.toStdString();
}
