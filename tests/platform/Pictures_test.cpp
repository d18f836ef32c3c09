#include "platform/Pictures.h"

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickAsyncImageProvider>
#include <QQuickWindow>
#include <QSignalSpy>
#include <QTest>

#include "platform/SafeFile.h"
#include "tests/platform/DataFolderFixture.h"

namespace {

QImage Filled(int width, int height, const QColor& color = Qt::red) {
  QImage image(width, height, QImage::Format_ARGB32_Premultiplied);
  image.fill(color);
  return image;
}

// What a template shows of a picture, once it is drawn.
QSize Shown(const QUrl& source, const QSize& size) {
  QQuickWindow().releaseResources();  // as after a restart
  QQmlEngine engine;
  Pictures::Serve(engine);
  QQmlComponent component(&engine);
  component.setData("import QtQuick\nImage {}", {});
  const std::unique_ptr<QObject> image(
      component.createWithInitialProperties({{"source", source}, {"sourceSize", size}}));
  const auto ready = [&] { return image->property("status").toInt() != 2; };
  EXPECT_FALSE(ready()) << "drawn on the main thread";
  EXPECT_TRUE(QTest::qWaitFor(ready));
  return image->property("status").toInt() == 1
             ? QSize(image->property("implicitWidth").toInt(), image->property("implicitHeight").toInt())
             : QSize();
}

}  // namespace

class PicturesTest : public DataFolderFixture {};

TEST_F(PicturesTest, DrawsAsLargeAsFits) {
  const QString photo = PathOf("my photo #1 50%.png"), downloaded = PathOf("downloaded");
  Filled(60, 40).save(photo, "png");
  Filled(60, 40).save(downloaded, "jpg");
  const struct {
    QUrl source;
    QSize asked, shown;
  } cases[] = {
      {QUrl("qrc:/assets/pictures/cosmetics/piece_1_red.svg"), {500, 500}, {400, 500}},  // 256 x 320
      {QUrl("qrc:/assets/pictures/cosmetics/piece_1_red.svg"), {0, 640}, {512, 640}},
      {QUrl("qrc:/assets/pictures/cosmetics/piece_1_red.svg"), {}, {256, 320}},
      {QUrl::fromLocalFile(photo), {30, 30}, {30, 20}},
      {QUrl::fromLocalFile(downloaded), {30, 30}, {30, 20}},
      {QUrl::fromLocalFile(photo), {600, 600}, {60, 40}},
  };
  for (const auto& [source, asked, shown] : cases)
    EXPECT_EQ(Shown(source, asked), shown) << source.toString().toStdString();
}

TEST_F(PicturesTest, ShowsWhatWasDrawnBeforeUntilTheFileChanges) {
  const QString photo = PathOf("photo.png");
  Filled(60, 40).save(photo);
  Shown(QUrl::fromLocalFile(photo), {30, 30});
  const QFileInfoList drawn = QDir(PathOf("pictures.drawn")).entryInfoList(QDir::Files);
  ASSERT_EQ(drawn.size(), 1);
  PictureCache(PathOf("other")).Keep("small", Filled(7, 5));
  const QString small = QDir(PathOf("other")).entryInfoList(QDir::Files).first().filePath();
  SafeFile::Write(drawn.first().filePath(), *SafeFile::Read(small));
  EXPECT_EQ(Shown(QUrl::fromLocalFile(photo), {30, 30}), QSize(7, 5));

  Filled(40, 60).save(photo);
  EXPECT_EQ(Shown(QUrl::fromLocalFile(photo), {30, 30}), QSize(20, 30));
}

// Qt cancels requests that are answered already, too.
TEST_F(PicturesTest, CancelsOnlyWhatWasAskedFor) {
  QQmlEngine engine;
  Pictures::Serve(engine);
  auto* pictures = static_cast<QQuickAsyncImageProvider*>(engine.imageProvider("pictures"));
  const auto ask = [&](int side) {
    return std::unique_ptr<QQuickImageResponse>(
        pictures->requestImageResponse(":/assets/pictures/look/coin.svg", {side, side}));
  };
  const auto answered = ask(20);
  ASSERT_TRUE(QSignalSpy(answered.get(), &QQuickImageResponse::finished).wait());
  const auto next = ask(30);
  answered->cancel();
  ASSERT_TRUE(QSignalSpy(next.get(), &QQuickImageResponse::finished).wait());
  EXPECT_EQ(next->errorString(), "");
}

TEST_F(PicturesTest, ForgetsWhatWasNotUsedForLongest) {
  PictureCache cache(PathOf("pictures.drawn"), 3000);  // room for seven of 20 x 5
  for (int i = 0; i < 7; ++i) {
    cache.Keep(QString::number(i), Filled(20, 5));
    QTest::qSleep(5);
  }
  EXPECT_EQ(cache.Find("0"), Filled(20, 5));
  QTest::qSleep(5);
  cache.Keep("7", Filled(20, 5, Qt::blue));

  EXPECT_TRUE(cache.Find("1").isNull());
  EXPECT_EQ(cache.Find("0"), Filled(20, 5));
  EXPECT_EQ(cache.Find("7"), Filled(20, 5, Qt::blue));
}

TEST_F(PicturesTest, DrawsAgainWhatWasCutShort) {
  PictureCache cache(PathOf("pictures.drawn"));
  cache.Keep("picture", Filled(20, 5));
  const QString file = QDir(PathOf("pictures.drawn")).entryInfoList(QDir::Files).first().filePath();
  SafeFile::Write(file, SafeFile::Read(file)->chopped(4));
  EXPECT_TRUE(cache.Find("picture").isNull());
}
