#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// The tournament.
class Events {
 public:
  explicit Events(Routes& routes);
};

}  // namespace server
