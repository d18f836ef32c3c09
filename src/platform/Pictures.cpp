#include "platform/Pictures.h"

#include <QFutureWatcher>
#include <QImageReader>
#include <QQmlEngine>
#include <QQmlFile>
#include <QtConcurrent>

#include "platform/DataFolder.h"

namespace {

class Response : public QQuickImageResponse {
 public:
  Response(const QString& file, const QFuture<QImage>& result) : file(file) {
    connect(&drawing, &QFutureWatcherBase::finished, this, [this] {
      if (!drawing.isCanceled()) picture = drawing.result();
      emit finished();
    });
    drawing.setFuture(result);
  }
  QQuickTextureFactory* textureFactory() const override {
    return QQuickTextureFactory::textureFactoryForImage(picture);
  }
  QString errorString() const override { return picture.isNull() ? "Can't draw " + file : QString(); }
  void cancel() override { drawing.cancel(); }

 private:
  const QString file;
  QFutureWatcher<QImage> drawing;  // after QFuture::then(), Qt 6.4's cancel() can strike another picture
  QImage picture;
};

bool IsOpaque(const QImage& picture) {
  for (int y = 0; y < picture.height(); ++y) {
    const auto* line = reinterpret_cast<const QRgb*>(picture.constScanLine(y));
    if (std::any_of(line, line + picture.width(), [](QRgb pixel) { return qAlpha(pixel) < 255; }))
      return false;
  }
  return true;
}

// As large as fits into the size; a side of 0 sets no limit. Photos are never enlarged.
QImage Draw(const QString& file, const QSize& size) {
  QImageReader reader(file);
  reader.setAutoTransform(true);
  const QSize natural = reader.size();
  const QSize room(size.width() > 0 ? size.width() : INT_MAX, size.height() > 0 ? size.height() : INT_MAX);
  const bool mayGrow = reader.format() == "svg" && (size.width() > 0 || size.height() > 0);
  if (mayGrow || natural.boundedTo(room) != natural)
    reader.setScaledSize(natural.scaled(room, Qt::KeepAspectRatio));
  QImage picture = reader.read().convertToFormat(QImage::Format_ARGB32_Premultiplied);
  if (IsOpaque(picture)) picture.reinterpretAsFormat(QImage::Format_RGB32);  // cheaper to show
  return picture;
}

}  // namespace

void Pictures::Serve(QQmlEngine& engine) {
  auto* pictures = new Pictures(DataFolder::Path() + "/pictures.drawn");
  engine.addImageProvider("pictures", pictures);
  engine.addUrlInterceptor(&pictures->redirect);
}

Pictures::Pictures(const QString& folder) : drawn(folder) {
  writer.setMaxThreadCount(1);
}

Pictures::~Pictures() {
  painters.clear();
}

// Templates ask for each picture several times.
QUrl Pictures::Redirect::intercept(const QUrl& url, DataType type) {
  if (type != UrlString || url.isEmpty()) return url;
  if (url.isLocalFile()) return Provided(url);  // it may be another one by now
  QUrl& provided = assets[url];
  if (provided.isEmpty()) provided = Provided(url);
  return provided;
}

QUrl Pictures::Redirect::Provided(const QUrl& url) {
  static const QStringList endings{"svg", "png", "jpg", "jpeg", "webp"};
  const QString file = QQmlFile::urlToLocalFileOrQrc(url);
  const QString ending = QFileInfo(file).suffix().toLower();
  const bool isPicture =
      endings.contains(ending) || (url.isLocalFile() && ending.isEmpty());  // a downloaded one
  if (!isPicture) return url;
  QUrl provided("image://pictures");
  provided.setPath('/' + file);
  provided.setQuery(
      QString::number(QFileInfo(file).lastModified().toMSecsSinceEpoch()));  // a newer one is new
  return provided;
}

QQuickImageResponse* Pictures::requestImageResponse(const QString& id, const QSize& size) {
  const QString file = QUrl::fromPercentEncoding(id.section('?', 0, 0).toUtf8());
  const QString key = QStringLiteral("%1 %2x%3").arg(id).arg(size.width()).arg(size.height());
  if (const QImage known = drawn.Find(key); !known.isNull())
    return new Response(file, QtFuture::makeReadyFuture(known));
  return new Response(file, QtConcurrent::run(&painters, [=, this] {
                        QImage picture = Draw(file, size);
                        if (!picture.isNull()) writer.start([=, this] { drawn.Keep(key, picture); });
                        return picture;
                      }));
}
