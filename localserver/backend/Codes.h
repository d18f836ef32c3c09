#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// Gift codes, and the codes by which players bring each other into the game.
class Codes {
 public:
  Codes(Routes& routes, Accounts& accounts);
};

}  // namespace server
