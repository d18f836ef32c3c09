#include "backend/RequestHandler.h"

#include <QCoro/QCoroNetworkReply>
#include <QNetworkAccessManager>

#include "platform/Download.h"
#include "platform/GameClock.h"
#include "platform/GlobalLogger.h"

// An empty token sends no Authorization header.
static QNetworkRequest RequestTo(const QString& url, const QString& token) {
  QNetworkRequest request{QUrl(url)};
  request.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::SameOriginRedirectPolicy);
  if (!token.isEmpty()) request.setRawHeader("Authorization", "Bearer " + token.toUtf8());
  return request;
}

QCoro::Task<RequestResult> RequestHandler::GetRest(QString url, QString token, QList<int> accepted,
                                                   double wholeExchange) {
  return Finish(Download::Network().get(RequestTo(url, token)), std::move(accepted), wholeExchange);
}

QCoro::Task<RequestResult> RequestHandler::PostRest(QString url, QString body, QString token,
                                                    QList<int> accepted) {
  QNetworkRequest request = RequestTo(url, token);
  request.setHeader(QNetworkRequest::ContentTypeHeader, "application/json; charset=utf-8");
  return Finish(Download::Network().post(request, body.toUtf8()), std::move(accepted));
}

QCoro::Task<RequestResult> RequestHandler::Finish(QNetworkReply* reply, QList<int> accepted,
                                                  double wholeExchange) {
  const std::unique_ptr<QNetworkReply, QScopedPointerDeleteLater> owner(reply);
  Clock().Delay(
      reply, wholeExchange, [reply] { reply->abort(); }, GameClock::Pace::Real);
  co_await reply;

  RequestResult result;
  const int status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
  const bool whole = status != 0 && (reply->error() == QNetworkReply::NoError || reply->error() > 200);
  if (!whole) {
    const bool noConnection = status == 0 && IsDnsOrDomainError(reply->error(), reply->errorString());
    GlobalLogger::LogWarning(reply->errorString());
    // Words of our own: the library's could read like a missing connection.
    result.Error = {noConnection ? "NameResolutionFailure" : "Failed",
                    QStringLiteral("network error %1").arg(int(reply->error()))};
    co_return result;
  }

  const QString body = QString::fromUtf8(reply->readAll());
  GlobalLogger::Log("Operation Status:" + QString::number(status));
  result.StatusCode = status;
  if (accepted.contains(status)) {
    result.Result = body.isNull() ? QStringLiteral("") : body;
  } else {
    GlobalLogger::Log(body);
    result.Error = {"Failed", body};
  }
  co_return result;
}

bool RequestHandler::IsDnsOrDomainError(QNetworkReply::NetworkError error, const QString& message) {
  if (error == QNetworkReply::HostNotFoundError || error == QNetworkReply::ConnectionRefusedError)
    return true;
  return error == QNetworkReply::UnknownNetworkError && message.contains("unreachable", Qt::CaseInsensitive);
}
