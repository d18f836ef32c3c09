#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// What is sold for money: coins, gems and boosters.
class Bundles {
 public:
  explicit Bundles(Routes& routes);

  static JsonNode Of(const QString& sku);  // refuses what isn't sold
};

}  // namespace server
