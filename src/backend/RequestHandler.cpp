#include "backend/RequestHandler.h"

#include "platform/GlobalLogger.h"
#include "platform/HttpExchange.h"
#include "services/texts/Localization.h"

// An empty token sends no Authorization header.
static QNetworkRequest RequestTo(const QString& url, const QString& token) {
  QNetworkRequest request{QUrl(url)};
  // Else the device's goes along. What the operators write may come in several.
  request.setRawHeader("Accept-Language", Localization::Instance().language.value().toLatin1());
  if (!token.isEmpty()) request.setRawHeader("Authorization", "Bearer " + token.toUtf8());
  return request;
}

QCoro::Task<RequestResult> RequestHandler::GetRest(QString url, QString token, QList<int> accepted,
                                                   GetOptions options) {
  QNetworkRequest request = RequestTo(url, token);
  if (options.first) request.setPriority(QNetworkRequest::HighPriority);
  const HttpAnswer answer = co_await HttpExchange(request, "GET", {}, options.wholeExchange, options.spends);
  co_return GetResult(answer, accepted, options.spends);
}

QCoro::Task<RequestResult> RequestHandler::PostRest(QString url, QString body, QString token,
                                                    QList<int> accepted, double wholeExchange) {
  QNetworkRequest request = RequestTo(url, token);
  request.setHeader(QNetworkRequest::ContentTypeHeader, "application/json; charset=utf-8");
  const HttpAnswer answer = co_await HttpExchange(request, "POST", body.toUtf8(), wholeExchange);
  co_return GetResult(answer, accepted, true);
}

RequestResult RequestHandler::GetResult(const HttpAnswer& answer, const QList<int>& accepted,
                                        bool isSentOnce) {
  RequestResult result;
  result.StatusCode = answer.status;
  if (answer.status == 0) {
    GlobalLogger::LogWarning(answer.message);
    // An open connection may end as "unreachable" too, after the server has done its work.
    const bool noConnection = IsDnsOrDomainError(answer.error, isSentOnce ? QString() : answer.message);
    // Words of our own: the library's could read like a missing connection.
    result.Error = {noConnection ? "NameResolutionFailure" : "Failed",
                    QStringLiteral("network error %1").arg(int(answer.error))};
    return result;
  }
  GlobalLogger::Log("Operation Status:" + QString::number(answer.status));
  if (accepted.contains(answer.status)) {
    result.Result = answer.body.isNull() ? QStringLiteral("") : answer.body;
  } else {
    GlobalLogger::Log(answer.body);
    result.Error = {"Failed", answer.body};
  }
  return result;
}

bool RequestHandler::IsDnsOrDomainError(QNetworkReply::NetworkError error, const QString& message) {
  if (error == QNetworkReply::HostNotFoundError || error == QNetworkReply::ConnectionRefusedError)
    return true;
  return error == QNetworkReply::UnknownNetworkError && message.contains("unreachable", Qt::CaseInsensitive);
}
