#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// The coins that a player may fetch each day.
class PeriodicRewards {
 public:
  explicit PeriodicRewards(Routes& routes);
};

}  // namespace server
