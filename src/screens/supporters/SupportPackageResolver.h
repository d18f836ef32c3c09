#pragma once

#include "frame/campaigns/IProductionEnvResolver.h"

// Turns supporter points into a supporter's plan, and lets its owner write his card.
class SupportPackageResolver : public IProductionEnvResolver {
 public:
  // `checkWallet`: only with enough points; `checkSupportPlans`: without them, a plan that waits is offered.
  // Else the server decides whether they are enough.
  SupportPackageResolver(bool checkWallet, bool checkSupportPlans)
      : checkWallet(checkWallet), checkSupportPlans(checkSupportPlans) {}

  void Resolve() override;

 private:
  const bool checkWallet, checkSupportPlans;
};
