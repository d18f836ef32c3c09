#include "localserver/LocalServer.h"

#include <QHttpServerRequest>
#include <QHttpServerResponder>
#include <QTcpSocket>
#include <QTimer>

LocalServer::LocalServer(quint16 wantedPort) : port(listen(QHostAddress::LocalHost, wantedPort)) {
  if (port == 0) qFatal("The local server can't listen on port %d", wantedPort);
  gameBackend->address = Address();
  connect(this, &QAbstractHttpServer::newWebSocketConnection, this,
          [this] { Accept(nextPendingWebSocketConnection()); });
}

void LocalServer::Accept(std::unique_ptr<QWebSocket> socket) {
  if (socket->requestUrl().path() == "/voice")
    voiceRooms.Add(std::move(socket));
  else
    realtimeServer->hub.Accept(std::move(socket));
}

QString LocalServer::Address() const {
  return QStringLiteral("http://127.0.0.1:%1/").arg(port);
}

int LocalServer::CountSeen(const QString& pathStart) const {
  return int(std::count_if(seen.begin(), seen.end(),
                           [&](const Seen& request) { return request.path.startsWith(pathStart); }));
}

static QString NameOf(QHttpServerRequest::Method method) {
  static const QMap<QHttpServerRequest::Method, QString> names{
      {QHttpServerRequest::Method::Post, "POST"},
      {QHttpServerRequest::Method::Put, "PUT"},
      {QHttpServerRequest::Method::Delete, "DELETE"}};
  return names.value(method, "GET");
}

Backend::Answer LocalServer::Answer(const QHttpServerRequest& request, const Seen& asked) {
  if (!request.url().path().startsWith("/v2/"))
    return gameBackend->Handle({asked.method == "POST", request.url(), asked.body, asked.authorization});
  const auto answer =
      realtimeServer->hub.Handle({asked.method, request.url(), asked.body, asked.authorization});
  return {answer.status, answer.body};
}

bool LocalServer::handleRequest(const QHttpServerRequest& request, QTcpSocket* socket) {
  if (request.url().path() == "/ws" || request.url().path() == "/voice") {
    socket->setSocketOption(QAbstractSocket::LowDelayOption, 1);  // turns follow each other without a pause
    return true;                                                  // it may open
  }
  const QString path =
      request.url().path().mid(1) + (request.url().hasQuery() ? u'?' + request.url().query() : "");
  seen.append({NameOf(request.method()), path, QString::fromUtf8(request.body()),
               QString::fromUtf8(request.value("Authorization"))});

  const Disturbance disturbance = Take(path);
  if (disturbance.cut) {
    socket->abort();
    return true;
  }
  const Backend::Answer answer = disturbance.status != 0
                                     ? Backend::Answer{disturbance.status, disturbance.body}
                                     : Answer(request, seen.last());
  const auto responder = std::make_shared<QHttpServerResponder>(makeResponder(request, socket));
  QTimer::singleShot(disturbance.delay, socket, [responder, answer] {
    responder->write(answer.body.toUtf8(), "application/json",
                     QHttpServerResponder::StatusCode(answer.status));
  });
  return true;
}

LocalServer::Disturbance LocalServer::Take(const QString& path) {
  for (auto& [start, disturbance] : disturbances) {
    if (!path.startsWith(start) || disturbance.times <= 0) continue;
    --disturbance.times;
    return disturbance;
  }
  return {};
}
