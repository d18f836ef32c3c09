#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// What players see of themselves and of each other, and the names and avatars that they choose.
class Profiles {
 public:
  Profiles(Routes& routes, Accounts& accounts);

  static JsonObject Of(const PlayerAccount& account, bool withTokens = false);
  static JsonObject SeenByOthers(const PlayerAccount& account);
};

}  // namespace server
