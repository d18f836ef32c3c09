#include "frame/devtool/PublicAddress.h"

#include <QCoro/QCoroNetworkReply>
#include <QNetworkAccessManager>

#include "platform/Download.h"
#include "platform/GlobalLogger.h"

static constexpr qint64 longestPage = qint64(16) * 1024;
static constexpr int patience = 10'000;  // milliseconds

static QString AddressIn(const QString& page) {
  const QString label = QStringLiteral("Address: ");
  const qsizetype start = page.indexOf(label) + label.size();
  const qsizetype end = page.lastIndexOf(QLatin1StringView("</body>"));
  return start >= label.size() && end > start ? page.mid(start, end - start) : QString();
}

QCoro::Task<QString> GetIPAddress(QUrl echoPage) {
  QString address;
  if (!echoPage.isEmpty()) {
    QNetworkRequest request(echoPage);
    request.setTransferTimeout(patience);
    const auto network = Download::Network();
    const std::unique_ptr<QNetworkReply, QScopedPointerDeleteLater> reply(network->get(request));
    QObject::connect(reply.get(), &QNetworkReply::readyRead, [&reply] {
      if (reply->bytesAvailable() > longestPage) reply->abort();
    });
    co_await reply.get();
    if (reply->error() == QNetworkReply::NoError) {
      const QString page = QString::fromUtf8(reply->readAll());
      GlobalLogger::Log(page);
      address = AddressIn(page);
    } else {
      GlobalLogger::LogError(reply->errorString());
    }
  }
  co_return address.isEmpty() ? QStringLiteral("InValid") : address;
}
