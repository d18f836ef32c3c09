#pragma once

#include "localserver/backend/Routes.h"

namespace server {

class Offers;

// Payments with real money. No shop stands behind this server, so the game itself tells what was paid for:
//
//   POST api/stand_in/purchase/ {"sku": "bundle_1", "order": "17"}
//
// with the store's name of a bundle, a booster or an offer. What it holds is there when the answer comes,
// once for each order, however often it is asked for.
class Purchases {
 public:
  Purchases(Routes& routes, const Offers& offers);
};

}  // namespace server
