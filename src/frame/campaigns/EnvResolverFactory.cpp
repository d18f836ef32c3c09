#include "frame/campaigns/EnvResolverFactory.h"

#include "frame/ClientCoordinator.h"
#include "model/ClientState.h"

EnvResolverFactory::Resolver EnvResolverFactory::CreatePoorPeopleRewardBannerResolver(
    BannerStrip& strip) const {
  if (!ClientState::isVarezoduNabar) return {};
  return Coordinator().Flows().MakeBannerResolver(strip);
}

EnvResolverFactory::Resolver EnvResolverFactory::CreateSupportPackageResolver(bool checkWallet,
                                                                              bool checkSupportPlans) const {
  if (!ClientState::isVarezoduNabar) return {};
  return Coordinator().Flows().MakeSupportPackageResolver(checkWallet, checkSupportPlans);
}

bool EnvResolverFactory::IsPhoneNumberRequiredForChat() const {
  return ClientState::isVarezoduNabar;
}

std::unique_ptr<AdHandler> EnvResolverFactory::CreateTapsellAdHandler(std::shared_ptr<IAdNetwork> network,
                                                                      Market market) const {
  return std::make_unique<TapsellAdHandler>(std::move(network), market);
}

std::unique_ptr<AdHandler> EnvResolverFactory::CreateAdiveryAdHandler(std::shared_ptr<IAdNetwork> network,
                                                                      Market market) const {
  return std::make_unique<AdiveryAdHandler>(std::move(network), market);
}
