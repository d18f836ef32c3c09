#pragma once

#include <QAbstractHttpServer>
#include <memory>

#include "localserver/Carelessness.h"
#include "localserver/Network.h"
#include "localserver/ServerOptions.h"
#include "localserver/VoiceRooms.h"
#include "localserver/backend/Backend.h"
#include "localserver/life/Life.h"
#include "localserver/realtime/Realtime.h"
#include "platform/Event.h"

// A server on this machine that speaks the game's real protocols and keeps everything in memory. Tests start
// it in their own process, on a port of its own, and tell it to misbehave.
class LocalServer : public QAbstractHttpServer {
  Q_OBJECT

 public:
  using Disturbance = server::Disturbance;

  struct Seen {
    QString method;
    QString path;  // with the query
    QString body;
    QString authorization;
  };

  explicit LocalServer(const server::ServerOptions& options = {});

  QString Address() const;  // ends with "/"
  quint16 Port() const { return players->serverPort(); }
  server::Network& network() { return *players; }
  server::Backend& backend() { return *gameBackend; }
  server::Realtime& realtime() { return *realtimeServer; }
  server::Life& life() { return *botLife; }  // where the options want one

  void Disturb(const QString& pathStart, Disturbance disturbance) {
    disturbances.append({pathStart, disturbance});
  }
  void BeCareless(const server::Carelessness& how) { carelessness = how; }
  void Calm() {
    disturbances.clear();
    carelessness.reset();
    calmed.Raise();
    calmed.Clear();
  }
  QList<Seen> seen;
  int CountSeen(const QString& pathStart) const;

 protected:
  bool handleRequest(const QHttpServerRequest& request, QTcpSocket* socket) override;
  void missingHandler(const QHttpServerRequest&, QTcpSocket*) override {}

 private:
  void OpenSeason();
  void Accept(std::unique_ptr<QWebSocket> socket);
  Disturbance Take(const QString& path);
  server::HttpAnswer Answer(const server::HttpCall& call);

  server::Network* const players = new server::Network;  // owned by the server that it is bound to
  std::unique_ptr<server::Backend> gameBackend = std::make_unique<server::Backend>();
  std::unique_ptr<server::Realtime> realtimeServer = std::make_unique<server::Realtime>(*gameBackend);
  std::unique_ptr<server::Life> botLife;
  VoiceRooms voiceRooms;
  QList<std::pair<QString, Disturbance>> disturbances;
  Event<> calmed;  // what was held back goes out
  std::optional<server::Carelessness> carelessness;
};
