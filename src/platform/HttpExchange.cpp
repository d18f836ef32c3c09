#include "platform/HttpExchange.h"

#include <QCoro/QCoroNetworkReply>
#include <QNetworkAccessManager>

#include "platform/Download.h"
#include "platform/GameClock.h"

namespace {

// When a connection ends before the answer, Qt sends the request again, without telling: what the server had
// done already is done twice. A body that can't be read a second time keeps it from that.
class BodyReadOnce : public QIODevice {
 public:
  explicit BodyReadOnce(const QByteArray& content) : left(content) { open(ReadOnly | Unbuffered); }

  bool isSequential() const override { return true; }
  bool reset() override { return false; }
  bool atEnd() const override { return left.isEmpty(); }
  qint64 bytesAvailable() const override { return left.size(); }

 protected:
  qint64 readData(char* data, qint64 wanted) override {
    if (left.isEmpty()) return -1;
    const QByteArray part = left.left(wanted);
    std::ranges::copy(part, data);
    left.remove(0, part.size());
    return part.size();
  }
  qint64 writeData(const char*, qint64) override { return -1; }

 private:
  QByteArray left;
};

QNetworkReply* SendOnce(QNetworkAccessManager& network, QNetworkRequest request, const QByteArray& method,
                        const QByteArray& body) {
  request.setAttribute(QNetworkRequest::DoNotBufferUploadDataAttribute, true);
  request.setHeader(QNetworkRequest::ContentLengthHeader, body.size());
  auto* content = new BodyReadOnce(body);
  QNetworkReply* reply = network.sendCustomRequest(request, method, content);
  content->setParent(reply);
  return reply;
}

QNetworkReply* Send(QNetworkAccessManager& network, QNetworkRequest request, const QByteArray& method,
                    const QByteArray& body, bool isRead) {
  request.setAttribute(
      QNetworkRequest::RedirectPolicyAttribute,
      isRead ? QNetworkRequest::SameOriginRedirectPolicy : QNetworkRequest::ManualRedirectPolicy);
  if (isRead) return network.get(request);
  if (method == "GET" || method == "POST") return SendOnce(network, request, method, body);
  return network.sendCustomRequest(request, method, body);
}

QCoro::Task<HttpAnswer> Exchange(QNetworkRequest request, QByteArray method, QByteArray body, double end,
                                 bool isRead) {
  const auto network = Download::Network();
  const std::unique_ptr<QNetworkReply, QScopedPointerDeleteLater> reply(
      Send(*network, request, method, body, isRead));
  const auto giveUp = [late = reply.get()] {
    Download::UseNewConnections();  // nothing may get through on these any more
    late->abort();
  };
  Clock().Delay(reply.get(), end - Clock().Now(GameClock::Pace::Real), giveUp, GameClock::Pace::Real);
  co_await reply.get();

  HttpAnswer answer{0, {}, reply->error(), reply->errorString()};
  const int status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
  const bool isWhole = answer.error == QNetworkReply::NoError || status >= 400;
  if (!isWhole) co_return answer;
  answer.status = status;
  answer.body = QString::fromUtf8(reply->readAll());
  co_return answer;
}

}  // namespace

QCoro::Task<HttpAnswer> HttpExchange(QNetworkRequest request, QByteArray method, QByteArray body,
                                     double seconds, bool spends) {
  const double end = Clock().Now(GameClock::Pace::Real) + seconds;
  const bool isRead = method == "GET" && !spends;
  HttpAnswer answer = co_await Exchange(request, method, body, end, isRead);
  // Over HTTP/2, which Qt chooses by itself with TLS, it doesn't ask again when the connection ends.
  const bool isOverTls = request.url().scheme() == "https";
  if (isRead && isOverTls && answer.error == QNetworkReply::RemoteHostClosedError)
    answer = co_await Exchange(request, method, body, end, isRead);
  co_return answer;
}
