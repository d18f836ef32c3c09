#pragma once

#include <QCoro/QCoroTask>
#include <QUrl>
#include <memory>

class QNetworkAccessManager;

// Fetches a file from the network. It takes its place only when all of it has arrived.
class Download {
 public:
  struct Result {
    int status = 0;  // of the answer; 0: there was none
    QString error;   // null: the file is there
  };
  // Sees how the file begins. Public networks answer any address with a login page of their own.
  using Check = bool (*)(const QByteArray& start);

  // Ends when more than `largest` bytes come, or none for `timeout` seconds.
  static QCoro::Task<Result> ToFile(QUrl url, QString path, Check isWanted, qint64 largest,
                                    double timeout = 30);

  // The connections that all of the client's requests share. Whoever waits for an answer holds them.
  static std::shared_ptr<QNetworkAccessManager> Network();
  static void UseNewConnections();  // from here on: those that stand may be dead
};
