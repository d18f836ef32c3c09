#pragma once

#include "localserver/realtime/Notifications.h"
#include "localserver/realtime/Users.h"

namespace server {

// What players tell each other, and of themselves, through the server's procedures. Nobody speaks for
// another.
class PlayerCalls {
 public:
  PlayerCalls(RealtimeHub& hub, Users& users, Notifications& notifications);

 private:
  static void CheckCaller(const QString& userId, const JsonNode& named);
  JsonNode Notify(const QString& userId, const JsonNode& call, int code, const QString& subject,
                  bool persistent);

  Users& users;
  Notifications& notifications;
};

}  // namespace server
