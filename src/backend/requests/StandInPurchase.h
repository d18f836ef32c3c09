#pragma once

#include "backend/ServerRequest.h"

// Grants what the stand-in store has sold, once for each order: whoever got no answer asks again. No payment
// can be looked up for it, so only the local server knows this path.
struct StandInPurchaseRequest : RequestFor<EmptyResponse> {
  StandInPurchaseRequest(const QString& sku, const QString& order)
      : RequestFor(RequestMethod::POST, "api/stand_in/purchase/", true) {
    Payload["sku"] = sku;
    Payload["order"] = order;
    Patience = 10;
  }
};
