#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// The players' rankings.
class Scoreboards {
 public:
  Scoreboards(Routes& routes, Accounts& accounts);
};

}  // namespace server
