#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// What multiplies the rewards of matches for a while.
class Boosters {
 public:
  explicit Boosters(Routes& routes);

  static JsonObject Named(const QString& name, int hours, int coefficient = 2);  // of coins
  static void Start(PlayerAccount& player, const JsonNode& booster);             // a running one lasts longer
  // What a match's reward grows to.
  static qint64 Raised(const PlayerAccount& player, const QString& currency, qint64 amount);
};

}  // namespace server
