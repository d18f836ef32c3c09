#include "services/files/MediaCache.h"

#include <QFileInfo>
#include <QMimeDatabase>

#include "platform/DataFolder.h"
#include "platform/Download.h"
#include "platform/Guarded.h"
#include "platform/Settings.h"

namespace {

struct Medium {
  const char* name;
  const char* ending;                               // of its files
  Setting<QString> (*address)(const QString& key);  // where a file came from
  qint64 largest;                                   // bytes
};
const Medium image{"Image", "", Settings::PictureAddress, 20'000'000};
const Medium audio{"Audio", ".wav", Settings::MediaAddress, 20'000'000};
const Medium video{"Video", ".mp4", Settings::MediaAddress, 100'000'000};

// Names come from servers: only letters, digits, "_" and "-" stand as they are, so none leaves the folder or
// meets one of the game's own files, which all have a dot.
QString PathOf(const Medium& medium, const QString& keyName) {
  const QByteArray name = QUrl::toPercentEncoding(keyName, {}, ".~");
  return DataFolder::Path() + '/' + QLatin1StringView(name) + medium.ending;
}

// With the file's time, or a template would go on showing the picture that was there before.
QUrl UrlOf(const QString& path) {
  QUrl url = QUrl::fromLocalFile(path);
  url.setFragment(QString::number(QFileInfo(path).lastModified().toMSecsSinceEpoch()));
  return url;
}

bool IsHere(const Medium& medium, const QString& keyName, const QString& url) {
  return KeyValueStore::Instance().Get(medium.address(keyName)) == url &&
         QFileInfo(PathOf(medium, keyName)).isFile();
}

bool IsMedium(const QByteArray& start) {
  return !start.isEmpty() && !QMimeDatabase().mimeTypeForData(start).inherits("text/plain");
}

QCoro::Task<> Fetch(Medium medium, QString keyName, QString url, QPointer<QObject> owner,
                    MediaCache::Receiver onComplete, MediaCache::Failure onFail) {
  const QString path = PathOf(medium, keyName), name = medium.name;
  const Download::Result result = co_await Download::ToFile(url, path, IsMedium, medium.largest);
  if (!result.error.isNull()) {
    GlobalLogger::LogError(name + " download failed: " + result.error);
    if (owner && onFail) onFail();
    co_return;
  }
  KeyValueStore& store = KeyValueStore::Instance();
  GlobalLogger::Log(name + " downloaded from " + url);
  GlobalLogger::Log(name + " saved to " + path);
  GlobalLogger::Log("URL: " + store.Get(medium.address(keyName)));
  store.Set(medium.address(keyName), url);
  store.Save();
  if (owner && onComplete) onComplete(UrlOf(path));
}

}  // namespace

QUrl MediaCache::GetSpriteFromData(const QString& keyName, const QString& url, QObject* owner,
                                   Receiver onComplete) {
  if (url.isEmpty()) return {};
  if (!IsHere(image, keyName, url)) {
    GlobalLogger::Log("Image url changed so re download from " + url);
    Launch("picture", Fetch(image, keyName, url, owner, std::move(onComplete), {}));
    return {};
  }
  QUrl picture = GetSpriteFromData(keyName);
  if (onComplete) onComplete(picture);
  return picture;
}

QUrl MediaCache::GetSpriteFromData(const QString& keyName) {
  const QString path = PathOf(image, keyName);
  if (!QFileInfo(path).isFile()) return {};
  GlobalLogger::Log("Texture loaded from " + path);
  return UrlOf(path);
}

void MediaCache::GetAudioFromData(const QString& keyName, const QString& url, QObject* owner,
                                  Receiver onComplete, Failure onFail) {
  if (!IsHere(audio, keyName, url)) {
    GlobalLogger::Log("Downloading new audio or URL changed.");
    Launch("sound", Fetch(audio, keyName, url, owner, std::move(onComplete), std::move(onFail)));
    return;
  }
  GlobalLogger::Log("Audio loaded from " + PathOf(audio, keyName));
  onComplete(UrlOf(PathOf(audio, keyName)));
}

void MediaCache::GetVideoFromData(const QString& keyName, const QString& url, QObject* owner,
                                  Receiver onComplete, Failure onFail) {
  if (IsHere(video, keyName, url)) return onComplete(UrlOf(PathOf(video, keyName)));
  GlobalLogger::Log("Downloading new video or URL changed.");
  Launch("video", Fetch(video, keyName, url, owner, std::move(onComplete), std::move(onFail)));
}
