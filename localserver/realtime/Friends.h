#pragma once

#include "localserver/realtime/Notifications.h"
#include "localserver/realtime/Users.h"

namespace server {

// Who is whose friend, asked to be, or is blocked.
class Friends {
 public:
  Friends(RealtimeHub& hub, Users& users, Notifications& notifications);

  void Add(const QString& userId, const QString& otherId);    // asks, or accepts what the other asked
  void Unite(const QString& userId, const QString& otherId);  // without a word
  void Remove(const QString& userId, const QString& otherId);
  void Block(const QString& userId, const QString& otherId);
  std::optional<FriendState> StateOf(const QString& userId, const QString& otherId) const;

 private:
  struct Friendship {
    FriendState state = FriendState::Mutual;
    QString updateTime;
  };
  using Change = void (Friends::*)(const QString&, const QString&);

  RealtimeHub::Handler Each(Change change);
  JsonNode List(const QString& userId, const QUrlQuery& query) const;
  void Set(const QString& userId, const QString& otherId, std::optional<FriendState> state);

  Users& users;
  Notifications& notifications;
  std::map<QString, OrderedMap<QString, Friendship>> friends;  // by both user ids
};

}  // namespace server
