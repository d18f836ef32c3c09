#pragma once

#include "model/GameConfigurationManager.h"
#include "model/NakamaPersistentData.h"
#include "realtime/RewardClaims.h"
#include "screens/rewards/hub/PoorPeopleReward.h"

// A page of the game's elsewhere. Whoever opens it from here is rewarded, once.
struct SocialChannel {
  PoorPeopleRewardType kind;
  const char* name;
  QString Addresses::*link;
  RewardClaims::Claim (RewardClaims::*claim)();
  bool NakamaPersistentData::*claimed;  // the server keeps its own record of it

  static const SocialChannel* Of(PoorPeopleRewardType kind);  // most kinds have none

  void Open() const;
  bool IsClaimed() const;
  void SetClaimed() const;
};
