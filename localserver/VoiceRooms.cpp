/*
 * Passes sound between the players of a voice room over WebSockets. Add seats a socket in the room
 * that its address names and connects its signals; from then on binary messages go through Relay
 * to the others, and a disconnect goes through Remove. The shared rooms map knows a player by the
 * number given on entering.
 */
#include "localserver/VoiceRooms.h"

#include <QDataStream>
#include <QUrlQuery>

static constexpr int largestPacket = 16 * 1024;
static constexpr int longestQueue = 64 * 1024;  // bytes for a player who reads too slowly

void VoiceRooms::Add(std::unique_ptr<QWebSocket> accepted) {
  QWebSocket* socket = accepted.release();
  // Connected before the check for places, so a refused socket is freed as well.
  connect(socket, &QWebSocket::disconnected, socket, &QObject::deleteLater);
  socket->setParent(this);
  socket->setMaxAllowedIncomingMessageSize(largestPacket);

  const QUrlQuery query(socket->requestUrl());
  const QString name = query.queryItemValue("room", QUrl::FullyDecoded);
  Room& room = rooms[name];
  // The first to enter sets the places; what later players ask for is ignored.
  if (room.players.empty()) room.places = query.queryItemValue("players").toInt();
  if (int(room.players.size()) >= room.places) {
    // The lookup above may just have made this room, and it mustn't stay behind empty.
    if (room.players.empty()) rooms.remove(name);
    return socket->close(QWebSocketProtocol::CloseCodePolicyViolated, "the room is full");
  }

  VoiceRoomNews welcome{.Joined = ++room.lastNumber};
  for (const auto& other : room.players) welcome.Entered.append(other.first);
  const int player = welcome.Joined;
  room.players[player] = socket;
  connect(socket, &QWebSocket::binaryMessageReceived, this,
          [this, name, player](const QByteArray& sound) { Relay(name, player, sound); });
  connect(socket, &QWebSocket::disconnected, this, [this, name, player] { Remove(name, player); });
  socket->sendTextMessage(ToJsonText(welcome));
  Tell(name, {.Entered = {player}}, player);
}

void VoiceRooms::Relay(const QString& room, int speaker, const QByteArray& sound) {
  QByteArray packet;
  // QDataStream writes big-endian: speaker 3 puts the bytes 0 and 3 before the sound.
  QDataStream(&packet, QIODevice::WriteOnly) << quint16(speaker);
  packet += sound;
  for (const auto& [player, socket] : rooms[room].players)
    if (player != speaker && socket->bytesToWrite() < longestQueue) socket->sendBinaryMessage(packet);
}

void VoiceRooms::Tell(const QString& room, const VoiceRoomNews& news, int except) {
  for (const auto& [player, socket] : rooms[room].players)
    if (player != except) socket->sendTextMessage(ToJsonText(news));
}

void VoiceRooms::Remove(const QString& room, int player) {
  rooms[room].players.erase(player);
  if (rooms[room].players.empty())
    rooms.remove(room);
  else
    Tell(room, {.Left = player}, player);
}
