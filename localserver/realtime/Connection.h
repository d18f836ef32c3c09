#pragma once

#include <QWebSocket>

#include "localserver/realtime/Wire.h"

namespace server {

// A player's socket. Tests make it misbehave.
class Connection : public QObject {
  Q_OBJECT

 public:
  Connection(std::unique_ptr<QWebSocket> socket, const UserPresence& presence);

  UserPresence presence;

  void Push(const QString& name, const JsonNode& content) { Send(JsonObject{{name, content}}); }
  void Send(const JsonNode& message);

  void Cut() { socket->abort(); }  // as a network does that goes away
  void Hold(const QString& name) { held = name; }
  void Release();  // sends what was held back, in its order
  void BreakNext(const QString& name) { broken = name; }

 signals:
  void Received(const QString& text);
  void Closed();

 private:
  std::unique_ptr<QWebSocket> socket;
  QString held, broken;  // the messages that this befalls, by the member that names them
  QList<JsonNode> waiting;
};

}  // namespace server
