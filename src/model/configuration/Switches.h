#pragma once

#include "model/Configuration.h"

// What is open to the players of this build, and on which terms.
struct Switches {
  bool StickerEnabled = true;
  bool ChatpackEnabled = true;
  ::LinkAccountAvailability LinkAccountAvailability;
  bool useNakamaIdForNakamaAuth = false;
  ::ChatState ChatState = ::ChatState::OpenToAll;
  ::MaintenanceMode MaintenanceMode = ::MaintenanceMode::Off;
  QList<FeatureScope> FeaturesScopeList;
  QStringList BannedWordsList;
  QList<AdDistributionData> AdPolicies;  // how often each advert network is asked
  int gemAdCooldown = 0;                 // hours
  const bool adNakamaTime = true;
};
