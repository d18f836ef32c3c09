#pragma once

#include "localserver/realtime/RewardState.h"

namespace server {

// What the server tells whoever signs in: that clans may donate, and which gifts wait.
class Greeting : public QObject {
 public:
  Greeting(RealtimeHub& hub, Users& users, Accounts& accounts, Notifications& notifications,
           RewardState& state);

  bool isOn = false;

 private:
  void Greet(const QString& userId);

  Users& users;
  Accounts& accounts;
  Notifications& notifications;
  RewardState& state;
};

}  // namespace server
