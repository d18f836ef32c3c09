#pragma once

#include <QCoro/QCoroTask>

#include "platform/Json.h"
#include "realtime/client/NakamaClient.h"
#include "realtime/client/NakamaSocket.h"

// Another player of the local server, without a game around it:
//
//   SecondPlayer friendly(local.Port());
//   QCoro::waitFor(friendly.client.AddFriendsAsync(friendly.session, {}, {"Tarnwick_42"}));
//
// Its requests must succeed: `waitFor` never returns from one that fails.
class SecondPlayer {
 public:
  explicit SecondPlayer(int port, const QString& username = "Tarnwick_43")
      : client("http", "127.0.0.1", port, "defaultkey") {
    socket.ReceivedNotification.Add(
        &socket, [this](const RealtimeNotification& notification) { notifications += notification; });
    socket.ReceivedChannelMessage.Add(&socket,
                                      [this](const ChannelMessage& message) { messages += message; });
    session = QCoro::waitFor(client.AuthenticateCustomAsync("custom-id-of-" + username, username, true));
    QCoro::waitFor(socket.ConnectAsync(client.SocketUrl(session, true, "en"), 10));
  }

  // A server procedure: what its answer holds, "success", "code" and "message".
  JsonNode Rpc(const QString& id, const JsonNode& payload = {}) {
    const QString text = payload ? payload.ToJsonString() : QString();
    return JsonNode::ParseJsonString(QCoro::waitFor(client.RpcAsync(session, id, text)));
  }
  RealtimeChannel JoinChat(ChannelType type, const QString& target) {
    const JsonObject wish{{"target", target}, {"type", int(type)}, {"persistence", true}, {"hidden", false}};
    return FromJson<RealtimeChannel>(QCoro::waitFor(socket.Ask("channel_join", wish))["channel"]);
  }

  NakamaClient client;
  NakamaSession session;
  NakamaSocket socket;
  QList<RealtimeNotification> notifications;
  QList<ChannelMessage> messages;
};
