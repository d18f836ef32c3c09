#pragma once

#include <QCoro/QCoroTask>
#include <QNetworkReply>

struct HttpAnswer {
  int status = 0;  // 0: none came, or only half of one
  QString body;
  QNetworkReply::NetworkError error = QNetworkReply::NoError;
  QString message;  // of the error
};

// Sends a request over the connections that all of the client shares, and waits for its answer, `seconds` at
// most. A POST is sent once, and so is a GET that spends.
QCoro::Task<HttpAnswer> HttpExchange(QNetworkRequest request, QByteArray method, QByteArray body,
                                     double seconds, bool spends = false);
