#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// What is sold for a limited time only.
class Offers {
 public:
  explicit Offers(Routes& routes);
};

}  // namespace server
