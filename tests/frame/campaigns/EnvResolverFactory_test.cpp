/*
 * Checks that a single factory reads the region flag anew at each call, as the flag changes after
 * the factory was built. The flag is static and is set back to true at the end.
 */
#include "frame/campaigns/EnvResolverFactory.h"

#include "frame/ClientCoordinator.h"
#include "model/ClientState.h"

TEST(FeaturesOfTheHomeRegion, FollowTheRegionFlagAtEachCall) {
  struct Feature : IProductionEnvResolver {
    void Resolve() override {}
  };
  struct Flows : AppFlows {
    // Gives a resolver for whatever is asked, so a null can only be the factory's own choice.
    Resolver MakeSupportPackageResolver(bool, bool) override { return std::make_unique<Feature>(); }
  };
  ClientCoordinator::Instance().Start(std::make_unique<Flows>());
  const EnvResolverFactory factory;
  for (const bool home : {true, false}) {
    ClientState::isVarezoduNabar = home;
    EXPECT_EQ(factory.CreateSupportPackageResolver(false, true) != nullptr, home);
    EXPECT_EQ(factory.IsPhoneNumberRequiredForChat(), home);
  }
  ClientState::isVarezoduNabar = true;
}
