#pragma once

#include "backend/ServerRequest.h"

// What the stand-in store has sold. No payment can be looked up for it, so only the local server knows this
// path.
struct StandInPurchaseRequest : RequestFor<EmptyResponse> {
  explicit StandInPurchaseRequest(const QString& sku)
      : RequestFor(RequestMethod::POST, "api/stand_in/purchase/", true) {
    Payload["sku"] = sku;
  }
};
