#pragma once

#include "model/CurrencyType.h"

// One way to pay a price.
struct BundleCost {
  CurrencyType bundleCostType = CurrencyType::None;
  int amount = 0;

  bool operator==(const BundleCost&) const = default;
};
