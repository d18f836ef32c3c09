#include "localserver/realtime/Connection.h"

namespace server {

static constexpr int largestMessage = 4096;  // bytes; the socket closes at a larger one

Connection::Connection(std::unique_ptr<QWebSocket> accepted, const UserPresence& presence)
    : presence(presence), socket(std::move(accepted)) {
  socket->setMaxAllowedIncomingMessageSize(largestMessage);
  connect(socket.get(), &QWebSocket::textMessageReceived, this, &Connection::Received);
  connect(socket.get(), &QWebSocket::disconnected, this, &Connection::Closed);
}

void Connection::Send(const JsonNode& message) {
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
