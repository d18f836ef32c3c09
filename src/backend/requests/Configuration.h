#pragma once

#include "backend/ServerRequest.h"
#include "model/Configuration.h"

// The remote configuration. Each section goes to where the game reads it as soon as it is read; what stays
// here is what the installed version is told.
struct GameConfigurationResponse : IData {
  explicit GameConfigurationResponse(const JsonNode& node);

  ::UpdateData UpdateData;

 private:
  void Apply(const QString& section, const JsonNode& config);

  bool maintenance = false;
};

struct GetGameConfigurationRequest : RequestFor<GameConfigurationResponse> {
  explicit GetGameConfigurationRequest(bool isPgb)
      : RequestFor(RequestMethod::GET,
                   isPgb ? "api/common/configuration/?tag=google" : "api/common/configuration/", false) {
    GoesFirst = true;
  }
};
