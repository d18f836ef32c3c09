#pragma once

#include <QHash>
#include <QWebSocket>
#include <map>

#include "platform/LocalVoice.h"

// The rooms in which the players of a match hear each other. A room lasts as long as somebody is in it.
class VoiceRooms : public QObject {
 public:
  // Whoever asked for "/voice?room=NAME&players=PLACES". The socket lives from here on as long as it is open.
  void Add(std::unique_ptr<QWebSocket> socket);

  int Players(const QString& room) const { return int(rooms.value(room).players.size()); }

 private:
  struct Room {
    int places = 0;
    int lastNumber = 0;
    std::map<int, QWebSocket*> players;
  };

  void Relay(const QString& room, int speaker, const QByteArray& sound);
  void Tell(const QString& room, const VoiceRoomNews& news, int except);
  void Remove(const QString& room, int player);

  QHash<QString, Room> rooms;
};
