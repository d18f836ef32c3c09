#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// What players can win outside matches. The realtime server hands these out.
class RewardLists {
 public:
  explicit RewardLists(Routes& routes);

  static const JsonNode& Named(const QString& name);  // refuses what isn't listed
  static bool Has(const QString& name);
};

}  // namespace server
