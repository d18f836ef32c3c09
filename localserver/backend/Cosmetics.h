#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// What players wear and throw: the catalogue, buying for coins and gems, and putting it on.
class Cosmetics {
 public:
  explicit Cosmetics(Routes& routes);

  static JsonArray Packages(int shopType, int cosmeticType);
  static JsonObject Limits();  // how far this catalogue goes, and what one edition leaves out
};

}  // namespace server
