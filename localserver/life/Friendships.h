#pragma once

#include "localserver/life/Residents.h"
#include "localserver/realtime/Friends.h"

namespace server {

// Bots as friends: they accept who asks them, and write back.
class Friendships {
 public:
  Friendships(Residents& residents, Friends& friends, Notifications& notifications);

  void Write(Resident& bot, const QString& userId, const QString& text);
  void End(Resident& bot, const QString& userId);

 private:
  void Answer(Resident& bot, const ChannelMessage& message);
  QString Open(Resident& bot, const QString& userId);  // the id of the chat with a player
  void Send(Resident& bot, const QString& channelId, const QString& content);

  Residents& residents;
  Friends& friends;
  Notifications& notifications;
};

}  // namespace server
