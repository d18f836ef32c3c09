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
  // A player has one at a time. What the earlier one leaves may be noticed later than the new one's arrival.
  Connection& Enter(std::unique_ptr<Connection> connection);
  // What a player says, and its answer.
  JsonNode Hear(Connection& from, const QString& message, const JsonNode& content);

  Connection* Of(const QString& userId) const;  // the latest; none when the player isn't connected
  Connection* Of(const UserPresence& session) const;
  // To a player, or to one session.
  template <class Who>
  void Push(const Who& who, const QString& name, const JsonNode& content) const {
    if (Connection* connection = Of(who)) connection->Push(name, content);
  }
  void PushNext(const UserPresence& session, const QString& name,
                const JsonNode& content);  // after the answer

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
  std::map<QString, std::unique_ptr<Connection>> connections;  // by session id
  std::map<QString, QString> latest;                           // a player's session
};

}  // namespace server
