#pragma once

#include <QRegularExpression>
#include <QUrlQuery>
#include <functional>

#include "localserver/Http.h"
#include "localserver/realtime/Connection.h"

namespace server {

// What reaches the realtime server, and who is connected. Each concern adds what it answers:
//
//   hub.Route("GET", "group/*/user", [this](const Request& request) { return ...; });
//   hub.On("status_follow", [this](Connection& from, const JsonNode& content) { return ...; });
//   hub.Procedure("group_donate", R"({"group_id": "", "message_id": ""})",
//                 [](const QString& userId, const JsonNode& payload) { return ...; });
//
// A handler refuses by throwing `Refused(Refusal::NotFound, "...")`.
class RealtimeHub : public QObject {
  Q_OBJECT

 public:
  using Call = HttpCall;
  using Answer = HttpAnswer;
  struct Request {
    QString userId;     // who asks; empty before signing in
    QStringList parts;  // what stands for the path's stars
    QUrlQuery query;
    JsonNode body;
  };
  using Handler = std::function<JsonNode(const Request&)>;
  using Listener = std::function<JsonNode(Connection& from, const JsonNode& content)>;
  using ProcedureCall = std::function<JsonNode(const QString& userId, const JsonNode& payload)>;

  // HTTP, under /v2/. The answer is the body.
  void Route(const char* method, const char* path, Handler handler);
  // The socket. The answer is what stands beside the cid: {"status": {...}}, or {} for done.
  void On(const QString& message, Listener listener) { listeners[message] = std::move(listener); }
  // Server procedures. The example shows the members that a payload must have. The answer is the message
  // within their envelope; `RawProcedure` answers the payload itself.
  void Procedure(const QString& id, const char* example, ProcedureCall call);
  void RawProcedure(const QString& id, ProcedureCall call) { procedures[id] = std::move(call); }

  Answer Handle(const Call& call);
  void Accept(std::unique_ptr<QWebSocket> socket);
  Connection& Enter(std::unique_ptr<Connection> connection);  // a player has one at a time
  // What a player says, and its answer.
  JsonNode Hear(Connection& from, const QString& message, const JsonNode& content);

  Connection* Of(const QString& userId) const;  // none when the player isn't connected
  void Push(const QString& userId, const QString& name, const JsonNode& content) const;
  void PushNext(const QString& userId, const QString& name, const JsonNode& content);  // after the answer
  const std::map<QString, std::unique_ptr<Connection>>& Connections() const { return connections; }

 signals:
  void Connected(Connection* connection);
  void Replaced(Connection* connection);  // by a newer one of the same player
  void Disconnected(const UserPresence& presence);

 private:
  struct Path {
    QString method;
    QRegularExpression path;
    Handler handler;
  };

  JsonNode Answered(const Call& call, const Path& path, const QStringList& parts) const;
  JsonNode CallProcedure(const Request& request) const;
  void Receive(Connection& from, const QString& text);
  void Close(Connection* connection);

  QList<Path> paths;
  std::map<QString, Listener> listeners;
  std::map<QString, ProcedureCall> procedures;
  std::map<QString, std::unique_ptr<Connection>> connections;  // by user id
};

}  // namespace server
