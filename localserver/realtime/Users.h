#pragma once

#include <set>

#include "localserver/realtime/RealtimeHub.h"

namespace server {

// The players: how they sign in, their cards, and who hears whether they are online.
class Users : public QObject {
 public:
  explicit Users(RealtimeHub& hub);

  RealtimeUser& Add(const QString& customId, const QString& username);
  RealtimeUser& At(const QString& userId) { return accounts.at(userId).User; }
  const RealtimeUser* Find(const std::function<bool(const RealtimeUser&)>& matches) const;
  const RealtimeUser* Named(const QString& username) const;
  // Those that a query names by "ids", "usernames" or "user_ids".
  QStringList Ids(const QUrlQuery& query) const;

 private:
  JsonNode SignIn(const QString& customId, const QString& username);
  JsonNode Session(const RealtimeUser& user, bool created) const;
  void Update(RealtimeAccount& account, const JsonNode& changes);
  void Tell(const QString& userId, const PresenceEvent& event) const;  // and those who follow

  RealtimeHub& hub;
  std::map<QString, RealtimeAccount> accounts;       // by user id
  std::map<QString, std::set<QString>> followersOf;  // by user id
};

}  // namespace server
