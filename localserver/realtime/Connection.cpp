#include "localserver/realtime/Connection.h"

namespace server {

static constexpr int largestMessage = 4096;  // bytes; the socket closes at a larger one

Connection::Connection(const UserPresence& presence, std::unique_ptr<QWebSocket> accepted)
    : presence(presence), socket(std::move(accepted)), isBot(!socket) {
  if (!socket) return;
  socket->setMaxAllowedIncomingMessageSize(largestMessage);
  connect(socket.get(), &QWebSocket::textMessageReceived, this, &Connection::Received);
  connect(socket.get(), &QWebSocket::disconnected, this, &Connection::Closed);
}

void Connection::Cut() {
  if (socket)
    socket->abort();
  else
    emit Closed();
}

void Connection::Dismiss() {
  if (socket)
    socket->close();
  else
    emit Closed();
}

void Connection::Send(const JsonNode& message) {
  if (!socket) {
    QMetaObject::invokeMethod(
        this, [this, message] { emit Told(message); }, Qt::QueuedConnection);
    return;
  }
  if (!held.isEmpty() && message.ContainsKey(held)) return waiting.append(message);
  QString text = message.ToJsonString();
  if (!broken.isEmpty() && message.ContainsKey(broken)) {
    broken.clear();
    text.truncate(text.size() / 2);
  }
  socket->sendTextMessage(text);
}

void Connection::Release() {
  held.clear();
  for (const JsonNode& message : std::exchange(waiting, {})) Send(message);
}

}  // namespace server
