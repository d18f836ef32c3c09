#include "platform/Download.h"

#include "platform/SafeFile.h"
#include "tests/platform/DataFolderFixture.h"
#include "tests/platform/FileServer.h"
#include "tests/platform/FullDisk.h"

class DownloadTest : public DataFolderFixture {
 protected:
  DownloadTest() { SafeFile::Write(path, "old"); }

  Download::Result Fetch(const QString& from) {
    const auto isWanted = [](const QByteArray& start) { return start.startsWith("new"); };
    return QCoro::waitFor(Download::ToFile(server.Address(from), path, isWanted, 1'000'000, 0.2));
  }

  const QString path = PathOf("file");
  FileServer server;
};

TEST_F(DownloadTest, ReplacesTheFile) {
  const QByteArray large = "new" + QByteArray(300'000, 'x');
  server.answers["/file"] = FileServer::File(large);
  EXPECT_TRUE(Fetch("/file").error.isNull());
  EXPECT_EQ(SafeFile::Read(path), large);
}

TEST_F(DownloadTest, LeavesTheOldFileWhenItFails) {
  server.answers["/missing"] = FileServer::File("new", -1, "404 Not Found");
  server.answers["/login"] = FileServer::File("<html>");
  server.answers["/empty"] = FileServer::File("");
  server.answers["/cut"] = FileServer::File("new", 100);
  server.answers["/huge"] = FileServer::File("new" + QByteArray(2'000'000, 'x'));
  const std::pair<const char*, int> cases[] = {{"/missing", 404}, {"/login", 200}, {"/empty", 200},
                                               {"/cut", 200},     {"/huge", 200},  {"/silent", 0}};
  for (const auto& [from, status] : cases) {
    const Download::Result result = Fetch(from);
    EXPECT_FALSE(result.error.isNull()) << from;
    EXPECT_EQ(result.status, status) << from;
    EXPECT_EQ(SafeFile::Read(path), QByteArray("old")) << from;
  }
  EXPECT_EQ(Files(), QStringList("file"));
}

TEST_F(DownloadTest, LeavesTheOldFileWhenTheDiskIsFull) {
  server.answers["/file"] = FileServer::File("new" + QByteArray(100, 'x'));
  {
    const FullDisk full;
    EXPECT_FALSE(Fetch("/file").error.isNull());
  }
  EXPECT_EQ(SafeFile::Read(path), QByteArray("old"));
  EXPECT_EQ(Files(), QStringList("file"));
}
