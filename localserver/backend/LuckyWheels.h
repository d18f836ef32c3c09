#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// The wheel that turns for nothing once a day, and the one that is paid for.
class LuckyWheels {
 public:
  explicit LuckyWheels(Routes& routes);

  int prize = 0;  // where they stop, from 1 to 8; 0: by chance
};

}  // namespace server
