#pragma once

#include "backend/ServerRequest.h"
#include "model/Rewards.h"

struct GetAllLuckyWheelsResponse : IData {
  explicit GetAllLuckyWheelsResponse(const JsonNode& node);

  OrderedMap<LuckyWheelType, LuckyWheelData> luckyWheelDataDictionary;
};

struct GetAllLuckyWheelsRequest : RequestFor<GetAllLuckyWheelsResponse> {
  GetAllLuckyWheelsRequest();
};

// When each wheel may be spun again. Reading it writes the times into the stored wheels.
struct GetLuckyWheelStateResponse : IData {
  explicit GetLuckyWheelStateResponse(const JsonNode& node);
};

struct GetLuckyWheelState : RequestFor<GetLuckyWheelStateResponse> {
  GetLuckyWheelState() : RequestFor(RequestMethod::GET, "api/player/lucky_wheel/", true) {}
};

struct SpinLuckyWheelResponse : IData {
  explicit SpinLuckyWheelResponse(const JsonNode& node);

  int rewardPkgIndex = 0;  // the package that was won; 0: none
};

struct SpinLuckyWheelRequest : RequestFor<SpinLuckyWheelResponse> {
  explicit SpinLuckyWheelRequest(const QString& id)
      : RequestFor(RequestMethod::GET, "api/lucky_wheel/" + Encoded(id) + "/spin/", true) {
    Spends = true;
  }
};
