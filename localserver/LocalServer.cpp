#include "localserver/LocalServer.h"

#include <QHttpServerRequest>
#include <QHttpServerResponder>
#include <QTcpSocket>
#include <QTimer>

LocalServer::LocalServer(quint16 wantedPort) : port(listen(QHostAddress::LocalHost, wantedPort)) {
  if (port == 0) qFatal("The local server can't listen on port %d", wantedPort);
  gameBackend->address = Address();
}

QString LocalServer::Address() const {
  return QStringLiteral("http://127.0.0.1:%1/").arg(port);
}

int LocalServer::CountSeen(const QString& pathStart) const {
  return int(std::count_if(seen.begin(), seen.end(),
                           [&](const Seen& request) { return request.path.startsWith(pathStart); }));
}

bool LocalServer::handleRequest(const QHttpServerRequest& request, QTcpSocket* socket) {
  const QString path =
      request.url().path().mid(1) + (request.url().hasQuery() ? u'?' + request.url().query() : "");
  const bool post = request.method() == QHttpServerRequest::Method::Post;
  seen.append({post ? "POST" : "GET", path, QString::fromUtf8(request.body()),
               QString::fromUtf8(request.value("Authorization"))});

  const Disturbance disturbance = Take(path);
  if (disturbance.cut) {
    socket->abort();
    return true;
  }
  const Backend::Answer answer =
      disturbance.status != 0
          ? Backend::Answer{disturbance.status, disturbance.body}
          : gameBackend->Handle({post, request.url(), seen.last().body, seen.last().authorization});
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
