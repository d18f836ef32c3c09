#pragma once

#include "localserver/realtime/Notifications.h"
#include "localserver/realtime/Users.h"

namespace server {

// What players tell each other, and of themselves, through the server's procedures. Whatever a payload says,
// its sender is the one who calls.
class PlayerCalls {
 public:
  PlayerCalls(RealtimeHub& hub, Users& users, Notifications& notifications);

 private:
  JsonNode Notify(const QString& userId, const JsonNode& call, int code, const QString& subject,
                  bool persistent);

  Users& users;
  Notifications& notifications;
};

}  // namespace server
