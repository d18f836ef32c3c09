#pragma once

#include <QAbstractHttpServer>
#include <QCoreApplication>
#include <QFile>
#include <QHttpServerRequest>
#include <QHttpServerResponder>
#include <QWebSocket>

#include "platform/Json.h"

// A realtime server that answers as a real one did when it was recorded, unless a test says otherwise.
class FakeRealtimeServer : public QAbstractHttpServer {
 public:
  struct Question {
    QString name;  // of a socket message, or "POST rpc/get_time"; a next page's is "GET group after CURSOR"
    JsonNode content;  // of a request without a body: its query
    JsonNode cid;
  };

  const QString userId = "u42";
  const quint16 port = listen(QHostAddress::LocalHost);
  OrderedMap<QString, JsonNode> answers;  // by the question's name; a null answer is silence
  OrderedMap<QString, int> statuses;      // of HTTP answers that are not 200
  bool sessionEnded = false;              // until the client signs in again
  QList<Question> asked;
  std::unique_ptr<QWebSocket> socket;  // to the client

  FakeRealtimeServer() {
    answers["POST account/authenticate/custom"] = JsonObject{{"token", Token()}};
    connect(this, &QAbstractHttpServer::newWebSocketConnection, this, [this] {
      socket = nextPendingWebSocketConnection();
      connect(socket.get(), &QWebSocket::textMessageReceived, this,
              [this](const QString& text) { Read(text); });
    });
  }

  // The recorded lines.
  static const QList<JsonNode>& Recording() {
    static const QList<JsonNode> lines = [] {
      QFile file(QCoreApplication::applicationDirPath() + "/../tests/realtime/wire-samples.jsonl");
      if (!file.open(QFile::ReadOnly)) qFatal("The recording is missing");
      QList<JsonNode> read;
      while (!file.atEnd()) read += JsonNode::ParseJsonString(QString::fromUtf8(file.readLine()));
      return read;
    }();
    return lines;
  }

  void Push(const QString& name, const JsonNode& content) {
    socket->sendTextMessage(JsonObject{{name, content}}.ToJsonString());
  }
  // Answers the last question of a name, which was met with silence.
  void Answer(const QString& name, const JsonNode& answer) {
    for (auto question = asked.crbegin(); question != asked.crend(); ++question)
      if (question->name == name) return Reply(*question, answer);
  }
  void PushMatchData(int opCode, const QString& payload, const JsonNode& sender = {}) {
    Push("match_data", State("match_id", "m1.nakama1", opCode, payload, sender));
  }
  void PushPartyData(int opCode, const QString& payload, const JsonNode& sender = {}) {
    Push("party_data", State("party_id", "p1.nakama1", opCode, payload, sender));
  }
  static JsonObject Presence(const QString& userId, const QString& username) {
    return {{"user_id", userId}, {"username", username}};
  }

  // The contents of the questions of one name.
  QList<JsonNode> Asked(const QString& name) const {
    QList<JsonNode> contents;
    for (const Question& question : asked)
      if (question.name == name) contents += question.content;
    return contents;
  }
  // The match messages that came, as "op code payload".
  QStringList MatchStates(const QString& name = "match_data_send") const {
    QStringList states;
    for (const JsonNode& state : Asked(name))
      states += state["op_code"].ToText() + ' ' +
                QString::fromUtf8(QByteArray::fromBase64(state["data"].ToText().toLatin1()));
    return states;
  }

  QString Token() const {
    const JsonObject claims{{"uid", userId}, {"usn", "Tarnwick_42"}, {"exp", qint64(4102444800)}};
    return "head." + QString::fromLatin1(claims.ToJsonString().toUtf8().toBase64()) + ".signature";
  }

 private:
  static JsonObject State(const char* idKey, const QString& id, int opCode, const QString& payload,
                          const JsonNode& sender) {
    JsonObject state{{idKey, id},
                     {"op_code", QString::number(opCode)},
                     {"data", QString::fromLatin1(payload.toUtf8().toBase64())}};
    if (sender) state.Add("presence", sender);
    return state;
  }

  void Read(const QString& text) {
    const JsonNode message = JsonNode::ParseJsonString(text);
    for (const auto& [name, content] : message.Members())
      if (name != "cid") asked += {name, content, message.Get("cid")};
    const Question question = asked.last();
    const JsonNode answer =
        answers.Contains(question.name) ? answers.Get(question.name) : RecordedAnswer(question.name);
    if (question.cid && answer) Reply(question, answer);
  }

  void Reply(const Question& question, const JsonNode& answer) {
    JsonObject reply;
    for (const auto& [key, value] : answer.Members()) reply[key] = value;
    reply["cid"] = question.cid;
    socket->sendTextMessage(reply.ToJsonString());
  }

  static JsonNode RecordedAnswer(const QString& name) {
    for (const JsonNode& line : Recording())
      if (line["kind"].ToText() == "ask" && line["send"].ContainsKey(name)) return line["answer"];
    return {};
  }

  static JsonNode Items(const QUrlQuery& query) {
    JsonObject items;
    for (const auto& [key, value] : query.queryItems(QUrl::FullyDecoded))
      items[key] = query.allQueryItemValues(key, QUrl::FullyDecoded).join(' ');
    return items;
  }

  bool handleRequest(const QHttpServerRequest& request, QTcpSocket* client) override {
    if (request.url().path() == "/ws") return true;  // the socket may open
    static const QMap<QHttpServerRequest::Method, QString> methods{
        {QHttpServerRequest::Method::Get, "GET "},
        {QHttpServerRequest::Method::Post, "POST "},
        {QHttpServerRequest::Method::Put, "PUT "},
        {QHttpServerRequest::Method::Delete, "DELETE "}};
    const QUrlQuery query(request.url());
    QString name = methods[request.method()] + request.url().path().mid(4);  // after "/v2/"
    if (query.hasQueryItem("cursor")) name += " after " + query.queryItemValue("cursor");
    asked += {name,
              request.body().isEmpty() ? Items(query)
                                       : JsonNode::ParseJsonString(QString::fromUtf8(request.body())),
              {}};
    if (name.startsWith("POST account/authenticate")) sessionEnded = false;
    makeResponder(request, client)
        .write(answers.Get(name, JsonObject()).ToJsonString().toUtf8(), "application/json",
               QHttpServerResponder::StatusCode(sessionEnded ? 401 : statuses.Get(name, 200)));
    return true;
  }
  void missingHandler(const QHttpServerRequest&, QTcpSocket*) override {}
};
