/*
 * Answers the game's HTTP calls and WebSockets on one port of the local machine. An HTTP call is
 * recorded in seen, meets its disturbance, is carried out by the picture drawer, the realtime hub
 * or the game's backend, and is then answered at once, late or not at all. The work is done on
 * arrival; only the sending waits. Sockets skip all of this and go to the voice rooms or the hub.
 */
#include "localserver/LocalServer.h"

#include <QHttpServerRequest>
#include <QHttpServerResponder>
#include <QTcpSocket>
#include <QTimer>

#include "localserver/Chance.h"
#include "localserver/backend/Pictures.h"
#include "platform/GameClock.h"

LocalServer::LocalServer(const server::ServerOptions& options) {
  // Listening comes first: Address() below needs the real port, which the system picks if the
  // options ask for 0, and bind() expects a listening server.
  if (!players->listen(QHostAddress::LocalHost, options.port))
    qFatal("The local server can't listen on port %d", options.port);
  bind(players);
  if (options.roaming > 0)
    Clock().Every(this, options.roaming, options.roaming, [this] { players->Change(); });
  // Seeding goes before BeCareless, whose own seed is drawn from Chance; the other way round, a
  // fixed seed wouldn't repeat the same mishaps. A seed of 0 leaves the generator randomly seeded.
  if (options.seed != 0) server::Chance().seed(options.seed);
  if (options.careless > 0) BeCareless({options.careless, server::Chance().generate()});
  gameBackend->accounts.newcomer = {options.startLevel, options.coins, options.gems, options.daysAway};
  gameBackend->configuration.address = Address();
  gameBackend->arenas.playsIn = [this](const QString& matchId, const PlayerAccount& player) {
    return realtimeServer->matches.IsIn(matchId, player.id);
  };
  if (options.season) OpenSeason();
  if (options.life != server::BotLife::None)
    botLife = std::make_unique<server::Life>(*realtimeServer, options.life);
  realtimeServer->notifications.tellsTwice = [this] { return carelessness && carelessness->TellsTwice(); };
  connect(this, &QAbstractHttpServer::newWebSocketConnection, this,
          [this] { Accept(nextPendingWebSocketConnection()); });
}

void LocalServer::OpenSeason() {
  gameBackend->configuration.hasNews = true;
  gameBackend->offers.areOpen = true;
  gameBackend->events.areHeld = true;
  realtimeServer->greeting.isOn = true;
  realtimeServer->rewards.tellsAnew = true;
}

void LocalServer::Accept(std::unique_ptr<QWebSocket> socket) {
  if (socket->requestUrl().path() == "/voice")
    voiceRooms.Add(std::move(socket));
  else
    realtimeServer->hub.Accept(std::move(socket));
}

QString LocalServer::Address() const {
  return QStringLiteral("http://127.0.0.1:%1/").arg(Port());
}

int LocalServer::CountSeen(const QString& pathStart) const {
  return int(std::count_if(seen.begin(), seen.end(),
                           [&](const Seen& request) { return request.path.startsWith(pathStart); }));
}

// Methods outside the table, HEAD among them, are recorded and passed on as GET.
static QString NameOf(QHttpServerRequest::Method method) {
  static const QMap<QHttpServerRequest::Method, QString> names{
      {QHttpServerRequest::Method::Post, "POST"},
      {QHttpServerRequest::Method::Put, "PUT"},
      {QHttpServerRequest::Method::Delete, "DELETE"}};
  return names.value(method, "GET");
}

server::HttpAnswer LocalServer::Answer(const server::HttpCall& call) {
  if (call.url.path().startsWith("/pictures/")) {
    const QByteArray picture = server::Pictures::Draw(call.url.path());
    return {picture.isEmpty() ? 404 : 200, {}, picture};
  }
  return call.url.path().startsWith("/v2/") ? realtimeServer->hub.Handle(call)
                                            : gameBackend->routes.Handle(call);
}

bool LocalServer::handleRequest(const QHttpServerRequest& request, QTcpSocket* socket) {
  if (request.url().path() == "/ws" || request.url().path() == "/voice") {
    socket->setSocketOption(QAbstractSocket::LowDelayOption, 1);  // turns follow each other without a pause
    return true;                                                  // it may open
  }
  // The leading slash is dropped and the query kept, as in v2/account?x=1, so Disturb and
  // CountSeen need a path start without the slash.
  const QString path =
      request.url().path().mid(1) + (request.url().hasQuery() ? u'?' + request.url().query() : "");
  seen.append({NameOf(request.method()), path, QString::fromUtf8(request.body()),
               QString::fromUtf8(request.value("Authorization"))});

  const Disturbance disturbance = Take(path);
  const bool isUsual = !disturbance.cut && disturbance.status == 0;
  const Seen& asked = seen.last();
  server::HttpAnswer answer{disturbance.status, disturbance.body};
  // A cut or a set status leaves the work undone unless carriedOut is set; then it is done and its
  // answer dropped, as when a reply is lost on the way.
  if (isUsual || disturbance.carriedOut) {
    const server::HttpAnswer usual = Answer({asked.method, request.url(), asked.body, asked.authorization,
                                             QString::fromLatin1(request.value("Accept-Language"))});
    if (isUsual) answer = usual;
  }
  if (disturbance.cut) {
    socket->abort();
    return true;
  }
  // A responder can be moved but not copied, so a shared pointer lets the copyable callback hold
  // it until the answer goes out.
  const auto responder = std::make_shared<QHttpServerResponder>(makeResponder(request, socket));
  const auto respond = [responder, answer] {
    const auto status = QHttpServerResponder::StatusCode(answer.status);
    if (answer.picture.isEmpty())
      responder->write(answer.body.toUtf8(), "application/json", status);
    else
      responder->write(answer.picture, "image/png", status);
  };
  // The socket is the timer's context, so nothing is written if it is deleted before the delay
  // ends.
  if (disturbance.isHeldBack)
    calmed.Add(socket, respond);
  else
    QTimer::singleShot(disturbance.delay, socket, respond);
  return true;
}

// The first entry that fits and has times left wins, and carelessness is drawn only when none
// does. Used-up entries stay in the list, skipped, until Calm().
LocalServer::Disturbance LocalServer::Take(const QString& path) {
  for (auto& [start, disturbance] : disturbances) {
    if (!path.startsWith(start) || disturbance.times <= 0) continue;
    --disturbance.times;
    return disturbance;
  }
  return carelessness ? carelessness->Next() : Disturbance();
}
