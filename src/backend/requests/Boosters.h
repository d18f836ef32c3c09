/*
 * Ties two GET requests with fixed paths to the responses that parse their answers, one for
 * running boosters and one for those on sale.
 */
#pragma once

#include "backend/ServerRequest.h"
#include "model/Boosters.h"

struct GetActiveBoostersResponse : IData {
  explicit GetActiveBoostersResponse(const JsonNode& node);

  // Holds at most one booster of a type; the constructor throws on a second.
  OrderedMap<BoosterType, Booster> ActiveBoosters;
};

struct GetActiveBoostersRequest : RequestFor<GetActiveBoostersResponse> {
  GetActiveBoostersRequest() : RequestFor(RequestMethod::GET, "api/player/active_boosters/", true) {}
};

struct GetPurchasableBoosterResponse : IData {
  explicit GetPurchasableBoosterResponse(const JsonNode& node);

  QList<PurchasableBooster> boosters;  // by ascending price
};

struct GetPurchasableBoosterRequest : RequestFor<GetPurchasableBoosterResponse> {
  GetPurchasableBoosterRequest()
      : RequestFor(RequestMethod::GET, "api/shop/package/list_with_item/?shop_type=6", true) {}
};
