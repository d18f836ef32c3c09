#pragma once

#include <QObject>
#include <QUrl>
#include <functional>

// Pictures, sounds and videos from addresses that the operators set. Each is kept under a name, together with
// its address, and fetched again when that has changed. The answers are addresses of local files.
class MediaCache {
 public:
  using Receiver = std::function<void(const QUrl& file)>;
  using Failure = std::function<void()>;

  // The picture when it is here, else none: then it comes to the receiver later, or never.
  static QUrl GetSpriteFromData(const QString& keyName, const QString& url, QObject* owner = nullptr,
                                Receiver onComplete = {});
  static QUrl GetSpriteFromData(const QString& keyName);  // wherever it came from; fetches nothing

  static void GetAudioFromData(const QString& keyName, const QString& url, QObject* owner,
                               Receiver onComplete, Failure onFail = {});
  static void GetVideoFromData(const QString& keyName, const QString& url, QObject* owner,
                               Receiver onComplete, Failure onFail = {});
};
