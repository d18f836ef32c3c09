#pragma once

#include "localserver/realtime/Notifications.h"
#include "localserver/realtime/Users.h"
#include "model/ChannelType.h"

namespace server {

// The chat channels: rooms, two players, and groups. Their messages are kept.
class Chat : public QObject {
 public:
  Chat(RealtimeHub& hub, Users& users, Notifications& notifications);

  std::function<bool(const QString& groupId, const QString& userId)> isMember;  // the groups know it
  // Real servers know when a message was written to the second only: what came within one is read in any
  // order.
  bool mixesSeconds = false;

  static QString OfGroup(const QString& groupId) { return "3." + groupId + ".."; }

  // What the server writes itself; codes 3 to 9 are what happens in a group.
  ChannelMessage Write(const QString& channelId, const QString& senderId, const JsonNode& content,
                       int code = 0);
  ChannelMessage* Find(const QString& channelId, const QString& messageId);
  ChannelMessage Update(const QString& channelId, const QString& messageId, const JsonNode& content);
  ChannelMessage Remove(const QString& channelId, const QString& messageId);
  void Leave(const QString& channelId, const QString& userId);
  void Close(const QString& channelId) { channels.erase(channelId); }

 private:
  struct Channel {
    OrderedMap<QString, UserPresence> presences;  // by user id
    std::map<qint64, ChannelMessage> history;     // in its order
  };

  JsonNode Join(const Connection& from, const JsonNode& wish);
  qint64 NextNumber(const Channel& channel);
  JsonNode SendBy(const Connection& from, const JsonNode& content);
  JsonNode Change(const Connection& from, const JsonNode& content, bool remove);
  JsonNode History(const QString& userId, const QString& channelId, const QUrlQuery& query) const;
  QString ChannelId(const QString& userId, ChannelType type, const QString& target) const;
  bool MayRead(const QString& userId, const QString& channelId) const;
  void Tell(const QString& channelId, const QString& name, const JsonNode& content) const;
  void TellPresence(const QString& channelId, const QString& change, const UserPresence& presence) const;

  RealtimeHub& hub;
  Users& users;
  Notifications& notifications;
  std::map<QString, Channel> channels;  // by id
  qint64 last = 0;
};

}  // namespace server
