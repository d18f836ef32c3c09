#pragma once

#include "frame/adverts/AdiveryAdHandler.h"
#include "frame/adverts/TapsellAdHandler.h"
#include "frame/campaigns/IProductionEnvResolver.h"
#include "platform/ServiceLocator.h"

class BannerStrip;

// Hands out what only the game of the home region does. Elsewhere there is none, and the caller leaves it
// out.
class EnvResolverFactory : public IService {
 public:
  using Resolver = std::unique_ptr<IProductionEnvResolver>;

  Resolver CreatePoorPeopleRewardBannerResolver(BannerStrip& strip) const;
  Resolver CreateSupportPackageResolver(bool checkWallet, bool checkSupportPlans) const;
  bool IsPhoneNumberRequiredForChat() const;

  std::unique_ptr<AdHandler> CreateTapsellAdHandler(std::shared_ptr<IAdNetwork> network, Market market) const;
  std::unique_ptr<AdHandler> CreateAdiveryAdHandler(std::shared_ptr<IAdNetwork> network, Market market) const;
};
