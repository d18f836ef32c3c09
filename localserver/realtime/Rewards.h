#pragma once

#include "localserver/Accounts.h"
#include "localserver/realtime/Notifications.h"
#include "localserver/realtime/Storage.h"
#include "localserver/realtime/Users.h"

namespace server {

// The backend's account of a realtime player, whose name ends with its number.
PlayerAccount& AccountOf(Accounts& accounts, const RealtimeUser& user);

// The rewards that players claim. The catalogue lists what they hold; the backend's wallet receives it.
class Rewards {
 public:
  Rewards(RealtimeHub& hub, Users& users, Accounts& accounts, Storage& storage, Notifications& notifications);

 private:
  JsonNode ClaimDaily(const QString& userId, const QString& kind);
  JsonNode Claim(const QString& userId, const JsonNode& wish);
  JsonNode ClaimOfBoard(const QString& userId, const QString& notificationId);
  JsonNode ClaimLevel(const QString& userId, int level);
  JsonNode ClaimOnce(const QString& userId, const QString& reward, const QString& flag);
  JsonObject Claimed(const QString& userId) const;  // what the player's game reads of it
  void KeepClaimed(const QString& userId, const JsonObject& claimed);

  Users& users;
  Accounts& accounts;
  Storage& storage;
  Notifications& notifications;
};

}  // namespace server
