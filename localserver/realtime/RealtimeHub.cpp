#include "localserver/realtime/RealtimeHub.h"

#include <QUuid>

#include "localserver/Tokens.h"
#include "platform/Guarded.h"

namespace server {

static const QByteArray serverKey = "defaultkey:";  // as the backend's configuration tells the game

static JsonNode ErrorOf(const RealtimeError& error) {
  return JsonObject{{"code", error.code}, {"message", error.Message()}};
}

static QString UserOf(const QString& token) {
  const JsonNode claims = ReadToken(token);
  return claims ? claims.Get("uid").ToText() : QString();
}

// HTTP

void RealtimeHub::Route(const char* method, const char* path, Handler handler) {
  const QString pattern = "^/v2/" + QString::fromLatin1(path).replace("*", "([^/]+)") + "$";
  paths.append({method, QRegularExpression(pattern), std::move(handler)});
}

RealtimeHub::Answer RealtimeHub::Handle(const Call& call) {
  try {
    const QString path = call.url.path(QUrl::FullyDecoded);
    if (path.startsWith("/v2/rpc/")) {
      const Path procedure{
          call.method, {}, [this](const Request& request) { return CallProcedure(request); }};
      return {200, Answered(call, procedure, {path.mid(8)}).ToJsonString()};
    }
    for (const Path& known : paths)
      if (const auto match = known.path.match(path); match.hasMatch() && known.method == call.method)
        return {200, Answered(call, known, match.capturedTexts().mid(1)).ToJsonString()};
    throw Refused(Refusal::NotFound, "Not Found");
  } catch (const RealtimeError& error) {
    return {error.httpStatus, ErrorOf(error).ToJsonString()};
  } catch (const std::exception& error) {
    return {400, ErrorOf(Refused(Refusal::InvalidArgument, error.what())).ToJsonString()};
  }
}

JsonNode RealtimeHub::Answered(const Call& call, const Path& path, const QStringList& parts) const {
  const QString userId = UserOf(call.authorization.section(u' ', 1));
  const bool signsIn = call.url.path().startsWith("/v2/account/");
  if (signsIn ? call.authorization != "Basic " + serverKey.toBase64() : userId.isEmpty())
    throw Refused(Refusal::SignedOut, signsIn ? "Server key invalid" : "Auth token invalid");
  const JsonNode body = call.body.isEmpty() ? JsonNode() : JsonNode::ParseJsonString(call.body);
  return path.handler({userId, parts, QUrlQuery(call.url), body});
}

void RealtimeHub::Procedure(const QString& id, const char* example, ProcedureCall call) {
  const JsonNode form = JsonNode::ParseJsonString(example);
  RawProcedure(id, [form, call = std::move(call)](const QString& userId, const JsonNode& payload) {
    JsonObject envelope{{"success", true}, {"code", 200}};
    try {
      CheckForm(payload, form);
      envelope["message"] = call(userId, payload).ToJsonString();
    } catch (const RealtimeError& refusal) {
      envelope = JsonObject{{"success", false}, {"code", refusal.httpStatus}, {"message", refusal.Message()}};
    }
    return JsonNode(envelope);
  });
}

JsonNode RealtimeHub::CallProcedure(const Request& request) const {
  const auto found = procedures.find(request.parts[0]);
  if (found == procedures.end()) throw Refused(Refusal::NotFound, "RPC function not found");
  const QString payload = request.body ? request.body.ToText() : QString();
  const JsonNode answer =
      found->second(request.userId, payload.isEmpty() ? JsonNode() : JsonNode::ParseJsonString(payload));
  return JsonObject{{"payload", answer.ToJsonString()}};
}

// The socket

void RealtimeHub::Accept(std::unique_ptr<QWebSocket> socket) {
  const QUrlQuery query(socket->requestUrl());
  const JsonNode claims = ReadToken(query.queryItemValue("token", QUrl::FullyDecoded));
  if (!claims) return socket->close();
  const UserPresence presence{claims["uid"].ToText(), QUuid::createUuid().toString(QUuid::WithoutBraces),
                              claims["usn"].ToText(), ""};
  Enter(std::make_unique<Connection>(presence, std::move(socket)));
}

Connection& RealtimeHub::Enter(std::unique_ptr<Connection> connection) {
  const UserPresence& presence = connection->presence;
  if (Connection* earlier = Of(presence.UserId)) {
    emit Replaced(earlier);
    earlier->Dismiss();
  }
  Connection* opened = connection.get();
  connect(opened, &Connection::Received, this, [this, opened](const QString& text) {
    Guarded("local realtime server", [&] { Receive(*opened, text); });
  });
  connect(
      opened, &Connection::Closed, this, [this, opened] { Close(opened); }, Qt::QueuedConnection);
  latest[presence.UserId] = presence.SessionId;
  connections[presence.SessionId] = std::move(connection);
  emit Connected(opened);
  return *opened;
}

void RealtimeHub::Close(Connection* connection) {
  const UserPresence presence = connection->presence;
  auto closed = connections.extract(presence.SessionId);
  if (closed.empty()) return;
  if (const auto held = latest.find(presence.UserId);
      held != latest.end() && held->second == presence.SessionId)
    latest.erase(held);
  connection->disconnect(this);
  connection->Cut();
  closed.mapped().release()->deleteLater();
  emit Disconnected(presence);
}

JsonNode RealtimeHub::Hear(Connection& from, const QString& message, const JsonNode& content) {
  return listeners.at(message)(from, content);
}

void RealtimeHub::Receive(Connection& from, const QString& text) {
  const JsonNode message = JsonNode::IsJson(text) ? JsonNode::ParseJsonString(text) : JsonNode();
  const JsonNode cid = message.Get("cid");
  for (const auto& [name, content] : message.Members()) {
    if (name == "cid") continue;
    if (!listeners.contains(name)) return Close(&from);  // as the real one does
    const QPointer open(&from);
    JsonObject answer{{"cid", cid}};
    try {
      for (const auto& [key, value] : Hear(from, name, content).Members()) answer[key] = value;
    } catch (const RealtimeError& error) {
      answer["error"] = ErrorOf(error);
    } catch (const JsonError& error) {  // a member is missing or of another kind
      answer["error"] = ErrorOf(Refused(Refusal::InvalidArgument, error.what()));
    }
    if (cid && open) from.Send(answer);
    return;
  }
  Close(&from);
}

Connection* RealtimeHub::Of(const QString& userId) const {
  const auto session = latest.find(userId);
  return session == latest.end() ? nullptr : connections.at(session->second).get();
}

Connection* RealtimeHub::Of(const UserPresence& session) const {
  const auto found = connections.find(session.SessionId);
  return found == connections.end() ? nullptr : found->second.get();
}

void RealtimeHub::PushNext(const UserPresence& session, const QString& name, const JsonNode& content) {
  QMetaObject::invokeMethod(
      this, [=, this] { Push(session, name, content); }, Qt::QueuedConnection);
}

}  // namespace server
