#pragma once

#include "localserver/realtime/RewardState.h"

namespace server {

// The rewards that players claim. The backend lists what they hold, and its accounts receive it.
class Rewards {
 public:
  Rewards(RealtimeHub& hub, Users& users, Backend& backend, Notifications& notifications, RewardState& state);

  bool tellsAnew = false;  // what is due after each claim

 private:
  JsonNode ClaimDaily(PlayerAccount& player, const QString& kind);
  JsonNode Claim(const QString& userId, PlayerAccount& player, const JsonNode& wish);
  JsonNode ClaimOfBoard(const QString& userId, PlayerAccount& player, const QString& notificationId);
  void ClaimSpecialOffer(PlayerAccount& player, const QString& offer);

  Users& users;
  Backend& backend;
  Notifications& notifications;
  RewardState& state;
};

}  // namespace server
