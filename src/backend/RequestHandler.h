#pragma once

#include <QCoro/QCoroTask>
#include <QNetworkReply>
#include <QString>

struct HttpAnswer;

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
// never retries.
class RequestHandler {
 public:
  struct GetOptions {
    bool spends = false;         // then it is sent once, like a POST
    bool first = false;          // before all that waits for a connection
    double wholeExchange = 100;  // seconds
  };
  static QCoro::Task<RequestResult> GetRest(QString url, QString token, QList<int> accepted,
                                            GetOptions options);
  static QCoro::Task<RequestResult> PostRest(QString url, QString body, QString token, QList<int> accepted,
                                             double wholeExchange);

  // Whether the server can't have seen the request, so that it may be sent again.
  static bool IsDnsOrDomainError(QNetworkReply::NetworkError error, const QString& message);

 private:
  static RequestResult GetResult(const HttpAnswer& answer, const QList<int>& accepted, bool isSentOnce);
};
