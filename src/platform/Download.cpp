#include "platform/Download.h"

#include <QCoreApplication>
#include <QCoro/QCoroFuture>
#include <QCoro/QCoroNetworkReply>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QPointer>
#include <QSaveFile>
#include <QtConcurrent>

static std::shared_ptr<QNetworkAccessManager>& Present() {
  static std::shared_ptr<QNetworkAccessManager> network;
  return network;
}

std::shared_ptr<QNetworkAccessManager> Download::Network() {
  if (!Present()) {
    auto* network =
        new QNetworkAccessManager(QCoreApplication::instance());  // may end before the last holder
    Present() = {network, [alive = QPointer(network)](auto*) {
                   if (alive) alive->deleteLater();
                 }};
  }
  return Present();
}

void Download::UseNewConnections() {
  Present().reset();
}

QCoro::Task<Download::Result> Download::ToFile(QUrl url, QString path, Check isWanted, qint64 largest,
                                               double timeout) {
  QSaveFile file(path);
  if (!file.open(QIODevice::WriteOnly)) co_return Result{0, file.errorString()};

  QNetworkRequest request(url);
  request.setTransferTimeout(int(timeout * 1000));
  const auto network = Network();
  const std::unique_ptr<QNetworkReply, QScopedPointerDeleteLater> reply(network->get(request));
  QByteArray start;
  QObject::connect(reply.get(), &QNetworkReply::readyRead, [&] {
    const QByteArray part = reply->readAll();
    if (start.size() < 512) start += part.first(std::min<qsizetype>(part.size(), 512));
    file.write(part);
    if (file.size() > largest) reply->abort();
  });
  co_await reply.get();

  const int status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
  if (reply->error() != QNetworkReply::NoError) co_return Result{status, reply->errorString()};
  if (!isWanted(start)) co_return Result{status, "another kind of file"};
  const auto storing = QtConcurrent::run([&file] { return file.flush() && file.commit(); });
  const bool isStored = co_await storing;
  co_return Result{status, isStored ? QString() : file.errorString()};
}
