#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// What a game asks before anything else: where the other servers are, and what is different today.
class RemoteConfiguration {
 public:
  explicit RemoteConfiguration(Routes& routes);

  QString address;    // under which this server is reached
  JsonArray updates;  // the rules that tell players to update
  bool hasNews = false;
  bool maintenance = false;

 private:
  JsonNode Written(const QString& language) const;
  JsonNode OnlineServices(const QString& language) const;

  const QString started;  // what a game keeps of the catalogues counts for this run only
};

}  // namespace server
