#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// What founding and renaming a clan costs.
class ClanCosts {
 public:
  explicit ClanCosts(Routes& routes);
};

}  // namespace server
