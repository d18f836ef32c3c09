#include "realtime/client/NakamaSocket.h"

#include <QCoro/QCoroFuture>
#include <QCoro/QCoroSignal>
#include <QTcpSocket>

#include "platform/Guarded.h"

static constexpr double farewell = 1;
static constexpr double answerTimeout = 15;

static JsonNode Failure(const char* message, int code = 0) {
  return JsonObject{{"error", JsonObject{{"code", code}, {"message", message}}}};
}

NakamaSocket::NakamaSocket() {
  connect(&socket, &QWebSocket::textMessageReceived, this, [this](const QString& text) {
    OnHeard();
    Guarded("realtime message", [&] { Read(text); });
  });
  connect(&socket, &QWebSocket::pong, this, [this] { OnHeard(); });
  connect(&socket, &QWebSocket::disconnected, this, [this] { OnDisconnected(); });
}

NakamaSocket::~NakamaSocket() {
  socket.disconnect(this);
}

QCoro::Task<> NakamaSocket::ConnectAsync(QUrl url, double timeout) {
  const QPointer self(this);
  QPromise<void> promise;
  const QFuture<void> done = promise.future();
  promise.start();
  const auto finish = [&promise] {
    if (!promise.future().isFinished()) promise.finish();
  };
  QObject waiter;
  connect(&socket, &QWebSocket::connected, &waiter, finish);
  connect(&socket, &QWebSocket::disconnected, &waiter, finish);
  connect(&socket, qOverload<QAbstractSocket::SocketError>(&QWebSocket::error), &waiter, finish);
  Clock().Delay(&waiter, timeout, finish, GameClock::Pace::Real);
  socket.open(url);
  co_await done;
  if (!self) throw RealtimeError(0, "the socket is gone");
  if (socket.state() != QAbstractSocket::ConnectedState) {
    socket.abort();
    throw RealtimeError(0, "the socket can't connect");
  }
  stands = true;
  // A message leaves in two parts, and the second shan't wait until the first was received.
  if (auto* connection = socket.findChild<QTcpSocket*>())
    connection->setSocketOption(QAbstractSocket::LowDelayOption, 1);
  OnHeard();
  Connected.Raise();
}

// A server that is out of reach doesn't answer the farewell.
void NakamaSocket::Close() {
  if (!stands) return socket.abort();
  socket.close();
  Clock().Delay(
      this, farewell, [this] { socket.abort(); }, GameClock::Pace::Real);
}

void NakamaSocket::Send(const JsonObject& message) {
  if (!stands) throw RealtimeError(0, "the socket is closed");
  const QString text = message.ToJsonString();
  if (const qsizetype size = text.toUtf8().size(); size > longestMessage) {
    const QString error = QStringLiteral("not sent: a %1 of %2 bytes, of which the server takes %3")
                              .arg(message.Members().Keys().last())
                              .arg(size)
                              .arg(longestMessage);
    GlobalLogger::LogError(error);
    throw RealtimeError(0, error);
  }
  socket.sendTextMessage(text);
}

QCoro::Task<JsonNode> NakamaSocket::Ask(QString message, JsonObject content) {
  const QString cid = QString::number(++lastCid);
  Send({{"cid", cid}, {message, content}});
  QPromise<JsonNode>& promise = waiting[cid];
  const QFuture<JsonNode> answer = promise.future();
  promise.start();
  const auto giveUp = [this, cid] {
    Answer(cid, Failure("no answer from the realtime server", RealtimeError::NoAnswer));
  };
  const auto patience = Clock().Delay(this, answerTimeout, giveUp, GameClock::Pace::Real);
  const JsonNode result = co_await answer;
  Clock().Cancel(patience);
  if (const JsonNode error = result.Get("error"))
    throw RealtimeError(error.ContainsKey("code") ? error["code"].ToInt() : 0, error.Get("message").ToText());
  co_return result;
}

void NakamaSocket::Tell(const QString& message, const JsonObject& content) {
  Send({{message, content}});
}

void NakamaSocket::SendMatchState(const QString& matchId, qint64 opCode, const QByteArray& data) {
  Tell("match_data_send", {{"match_id", matchId},
                           {"op_code", QString::number(opCode)},
                           {"data", QString::fromLatin1(data.toBase64())},
                           {"reliable", true}});
}

void NakamaSocket::SendPartyData(const QString& partyId, qint64 opCode, const QByteArray& data) {
  Tell("party_data_send", {{"party_id", partyId},
                           {"op_code", QString::number(opCode)},
                           {"data", QString::fromLatin1(data.toBase64())}});
}

void NakamaSocket::Read(const QString& text) {
  if (!JsonNode::IsJson(text)) throw RealtimeError(0, "a message that is no JSON");
  const JsonNode message = JsonNode::ParseJsonString(text);
  if (const JsonNode cid = message.Get("cid")) return Answer(cid.ToText(), message);
  // Later, so that whoever awaited an earlier answer goes on before.
  const auto raise = [this, message] {
    for (const auto& member : message.Members())
      Guarded("realtime event", [&] { RaiseEvent(member.first, member.second); });
  };
  QMetaObject::invokeMethod(this, raise, Qt::QueuedConnection);
}

void NakamaSocket::Answer(const QString& cid, const JsonNode& answer) {
  auto question = waiting.extract(cid);
  if (question.empty()) return;
  question.mapped().addResult(answer);
  question.mapped().finish();
}

void NakamaSocket::RaiseEvent(const QString& name, const JsonNode& content) {
  const auto raise = [&]<class T>(Event<const T&>& event) { event.Raise(FromJson<T>(content)); };
  if (name == "match_data")
    raise(ReceivedMatchState);
  else if (name == "match_presence_event")
    raise(ReceivedMatchPresence);
  else if (name == "matchmaker_matched")
    raise(ReceivedMatchmakerMatched);
  else if (name == "status_presence_event")
    raise(ReceivedStatusPresence);
  else if (name == "party")
    raise(ReceivedParty);
  else if (name == "party_close")
    raise(ReceivedPartyClose);
  else if (name == "party_data")
    raise(ReceivedPartyData);
  else if (name == "party_join_request")
    raise(ReceivedPartyJoinRequest);
  else if (name == "party_leader")
    raise(ReceivedPartyLeader);
  else if (name == "party_matchmaker_ticket")
    raise(ReceivedPartyMatchmakerTicket);
  else if (name == "party_presence_event")
    raise(ReceivedPartyPresence);
  else if (name == "channel_message")
    raise(ReceivedChannelMessage);
  else if (name == "notifications") {
    // One that can't be read doesn't keep the others back.
    for (const JsonNode& item : content.Get("notifications").Items())
      Guarded("notification", [&] { ReceivedNotification.Raise(FromJson<RealtimeNotification>(item)); });
  }
}

void NakamaSocket::SetPatience(double seconds) {
  patience = seconds;
  if (stands) OnHeard();
}

// A network that vanished closes no socket: when the server says nothing, ask whether it is still there. The
// time for the answer begins with the next frame, so that a game that stood still reads first what came.
void NakamaSocket::OnHeard() {
  const auto wait = [this](auto call) {
    Clock().Delay(&silence, patience / 2, std::move(call), GameClock::Pace::Real);
  };
  Clock().Cancel(&silence);
  wait([this, wait] {
    socket.ping();
    Clock().NextFrame(&silence, [this, wait] { wait([this] { socket.abort(); }); });
  });
}

void NakamaSocket::OnDisconnected() {
  Clock().Cancel(this);
  Clock().Cancel(&silence);
  while (!waiting.empty()) Answer(QString(waiting.begin()->first), Failure("the socket closed"));
  if (!std::exchange(stands, false)) return;
  const auto raise = [this] { Guarded("realtime socket", [this] { Closed.Raise(); }); };
  QMetaObject::invokeMethod(this, raise, Qt::QueuedConnection);
}
