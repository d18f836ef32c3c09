#pragma once

#include "frame/campaigns/IProductionEnvResolver.h"

class BannerStrip;

// Fills the strip at the head of the free rewards.
class PoorPeopleRewardBannerResolver : public IProductionEnvResolver {
 public:
  explicit PoorPeopleRewardBannerResolver(BannerStrip& strip) : strip(strip) {}

  void Resolve() override;

 private:
  BannerStrip& strip;
};
