/*
 * Exercises the media cache against a local file server and a data folder that the fixture
 * provides. A test puts bytes in server.answers, asks for them by key and address, then reads the
 * saved file back or looks in server.asked to see what really went over the wire. Failures are
 * recognised by their log lines, so the fixture collects the whole log while a test runs.
 */
#include "services/files/MediaCache.h"

#include <QBuffer>
#include <QImage>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QTest>

#include "platform/SafeFile.h"
#include "tests/platform/DataFolderFixture.h"
#include "tests/platform/FileServer.h"

using testing::ElementsAre;
using testing::IsEmpty;

class CachedMedia : public DataFolderFixture {
 protected:
  static QByteArray Picture(int width) {
    QImage picture(width, 10, QImage::Format_RGB32);
    picture.fill(Qt::red);
    QBuffer buffer;
    picture.save(&buffer, "PNG");
    return buffer.data();
  }
  // What a picture's caller gets, at once or later; none when the download fails.
  QUrl Fetch(const QString& key, const QString& from) {
    QUrl file;
    // Remembers how long the log is before the request, so that a failure logged by an earlier
    // Fetch in the same test does not end this wait.
    const int lines = logged.size();
    MediaCache::GetSpriteFromData(key, server.Address(from), &owner, [&](const QUrl& url) { file = url; });
    const auto ended = [&] { return !file.isEmpty() || !logged.mid(lines).filter("failed").isEmpty(); };
    EXPECT_TRUE(QTest::qWaitFor(ended));
    return file;
  }

  CachedMedia() {
    GlobalLogger::SetSink([this](auto, const QString& line) { logged += line; });
  }
  // The sink writes into logged through this, so it has to be replaced before the members are
  // destroyed.
  ~CachedMedia() override { GlobalLogger::SetSink({}); }

  QStringList logged;
  FileServer server;
  QObject owner;
};

TEST_F(CachedMedia, AreFetchedOncePerAddress) {
  server.answers["/a.png"] = FileServer::File(Picture(10));
  server.answers["/b.png"] = FileServer::File(Picture(20));
  Fetch("banner", "/a.png");
  Restart();
  // Without a callback the returned URL is all there is, so this passes only if the picture is
  // already on disk after the restart.
  const QUrl file = MediaCache::GetSpriteFromData("banner", server.Address("/a.png"));
  EXPECT_EQ(SafeFile::Read(file.toLocalFile()), Picture(10));
  EXPECT_EQ(MediaCache::GetSpriteFromData("banner"), file);
  EXPECT_THAT(server.asked, ElementsAre("/a.png"));
  EXPECT_EQ(SafeFile::Read(Fetch("banner", "/b.png").toLocalFile()), Picture(20));
}

TEST_F(CachedMedia, AreFetchedAgainAfterAFailure) {
  server.answers["/a.png"] = FileServer::File(Picture(10));
  // The download itself succeeds here, but a web page in place of a picture has to count as a
  // failure and leave the earlier file alone.
  server.answers["/b.png"] = FileServer::File("<html>Welcome to our hotel</html>");
  Fetch("banner", "/a.png");
  EXPECT_TRUE(Fetch("banner", "/b.png").isEmpty());
  EXPECT_EQ(SafeFile::Read(MediaCache::GetSpriteFromData("banner").toLocalFile()), Picture(10));
  // The failed address must not be remembered as fetched, or this second request for it would
  // bring the old picture.
  server.answers["/b.png"] = FileServer::File(Picture(20));
  EXPECT_FALSE(Fetch("banner", "/b.png").isEmpty());
}

TEST_F(CachedMedia, ShowTheNewPictureInPlaceOfTheOld) {
  QQmlEngine engine;
  QQmlComponent component(&engine);
  component.setData("import QtQuick; Image {}", {});
  const std::unique_ptr<QObject> image(component.create());
  for (const int width : {10, 20}) {
    server.answers["/" + QString::number(width)] = FileServer::File(Picture(width));
    // An Image ignores a source equal to the one it has, so the width goes from 10 to 20 only if
    // the second URL differs from the first. Local files load synchronously by default, which is
    // why nothing waits here.
    image->setProperty("source", Fetch("banner", "/" + QString::number(width)));
    EXPECT_EQ(image->property("implicitWidth"), width);
  }
}

TEST_F(CachedMedia, StayInTheirFolderWhateverTheirName) {
  server.answers["/a.png"] = FileServer::File(Picture(10));
  for (const char* name : {"../../evil", "settings.json", "..", "Banner_1-x"}) {
    const QString path = Fetch(name, "/a.png").toLocalFile();
    // Canonical paths resolve ".." and links, so a name that climbs out of the folder cannot pass
    // by its spelling.
    EXPECT_EQ(QFileInfo(path).canonicalPath(), QFileInfo(DataFolder::Path()).canonicalFilePath()) << name;
    EXPECT_NE(path, PathOf("settings.json"));
  }
  EXPECT_TRUE(Files().contains("Banner_1-x"));
}

TEST_F(CachedMedia, TellOnlyAnOwnerThatStillLives) {
  // The length is given because the bytes contain zeros, at which a plain C string would end. The
  // address has no extension, so the ".wav" expected below has to come from the content.
  server.answers["/a"] = FileServer::File(QByteArray("RIFF\x24\0\0\0WAVEfmt ", 16));
  QStringList told;
  const auto ask = [&](const QString& from, QObject* asker) {
    MediaCache::GetAudioFromData(
        "sound" + from.mid(1), server.Address(from), asker, [&](const QUrl& url) { told += url.fileName(); },
        [&] { told += "failed"; });
  };
  auto screen = std::make_unique<QObject>();
  ask("/a", screen.get());
  screen.reset();
  // Waiting for the log line proves that the download ended, otherwise told could be empty merely
  // because it was checked too early.
  EXPECT_TRUE(QTest::qWaitFor([&] { return !logged.filter("Audio saved to ").isEmpty(); }));
  EXPECT_THAT(told, IsEmpty());
  ask("/a", &owner);
  MediaCache::GetVideoFromData("clip", "", &owner, {}, [&] { told += "no address"; });
  EXPECT_TRUE(QTest::qWaitFor([&] { return told.size() == 2; }));
  EXPECT_THAT(told, ElementsAre("sounda.wav", "no address"));
}
