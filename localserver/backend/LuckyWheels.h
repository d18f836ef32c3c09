#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// The wheel that turns for nothing once a day, and the one that is paid for.
class LuckyWheels {
 public:
  explicit LuckyWheels(Routes& routes);
};

}  // namespace server
