#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// Players who support the game, and what they say to everybody.
class Supporters {
 public:
  explicit Supporters(Routes& routes);
};

}  // namespace server
