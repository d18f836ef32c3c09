#pragma once

#include <QCoro/QCoroTask>
#include <QNetworkReply>
#include <QString>

struct RequestError {
  QString Status;  // "NameResolutionFailure" when no connection was made, "Failed" for everything else
  QString ErrorMessage;

  bool NoConnection() const { return Status == "NameResolutionFailure"; }
};

// The outcome of one exchange: a body, or an error.
struct RequestResult {
  QString Result;
  std::optional<RequestError> Error;
  int StatusCode = 0;  // 0 when no response came
};

// The only code that talks HTTP to the game's backend. It sends one request and tells what came of it; it
// never retries. The time is for the whole exchange, in seconds.
class RequestHandler {
 public:
  static QCoro::Task<RequestResult> GetRest(QString url, QString token, QList<int> accepted,
                                            double wholeExchange = 100);
  static QCoro::Task<RequestResult> PostRest(QString url, QString body, QString token, QList<int> accepted);

  // Whether the server can't have seen the request, so that it may be sent again.
  static bool IsDnsOrDomainError(QNetworkReply::NetworkError error, const QString& message);

 private:
  static QCoro::Task<RequestResult> Finish(QNetworkReply* reply, QList<int> accepted,
                                           double wholeExchange = 100);
};
