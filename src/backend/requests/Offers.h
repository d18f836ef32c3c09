#pragma once

#include "backend/ServerRequest.h"
#include "model/Rewards.h"

// The offers that run now. Each is absent when the server has none of its kind.
struct SpecialOfferResponse : IData {
  explicit SpecialOfferResponse(const JsonNode& node);

  std::optional<SpecialOfferData> specialOfferTimeBased;
  std::optional<RollingOfferData> rollingOfferTimeBased, welcomeOfferTimeBased;
};

struct GetSpecialOfferRequest : RequestFor<SpecialOfferResponse> {
  GetSpecialOfferRequest() : RequestFor(RequestMethod::GET, "api/shop/package/occasional/", true) {}
};
