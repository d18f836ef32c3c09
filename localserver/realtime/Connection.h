#pragma once

#include <QWebSocket>

#include "localserver/realtime/Wire.h"

namespace server {

// What reaches a player: a socket, which tests make misbehave. The server's own players have none; they hear
// by `Told`.
class Connection : public QObject {
  Q_OBJECT

 public:
  explicit Connection(const UserPresence& presence, std::unique_ptr<QWebSocket> socket = {});

  UserPresence presence;
  bool IsBot() const { return isBot; }

  void Push(const QString& name, const JsonNode& content) { Send(JsonObject{{name, content}}); }
  void Send(const JsonNode& message);

  void Cut();      // as a network does that goes away
  void Dismiss();  // what was sent until now still arrives
  void Hold(const QString& name) { held = name; }
  void Release();  // sends what was held back, in its order
  void BreakNext(const QString& name) { broken = name; }

 signals:
  void Received(const QString& text);
  void Told(const JsonNode& message);
  void Closed();

 private:
  std::unique_ptr<QWebSocket> socket;
  const bool isBot;
  QString held, broken;  // the messages that this befalls, by the member that names them
  QList<JsonNode> waiting;
};

}  // namespace server
