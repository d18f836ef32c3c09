#pragma once

#include <QQmlAbstractUrlInterceptor>
#include <QQuickAsyncImageProvider>
#include <QThreadPool>

#include "platform/PictureCache.h"

// Draws the pictures that templates show, once, at the size they are shown, beside the main thread. Templates
// name files of the assets or of the data folder, as ever; a picture that is invisible is drawn too, ahead.
class Pictures : public QQuickAsyncImageProvider {
 public:
  static void Serve(QQmlEngine& engine);

 private:
  class Redirect : public QQmlAbstractUrlInterceptor {
    QUrl intercept(const QUrl& url, DataType type) override;
    static QUrl Provided(const QUrl& url);

    QHash<QUrl, QUrl> assets;  // they stay as they are
  };

  explicit Pictures(const QString& folder);
  ~Pictures() override;
  QQuickImageResponse* requestImageResponse(const QString& id, const QSize& size) override;

  PictureCache drawn;
  QThreadPool writer;
  QThreadPool painters;
  Redirect redirect;
};
