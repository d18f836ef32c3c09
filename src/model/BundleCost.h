/*
 * Pairs a currency with an amount; two costs are equal only when both members match.
 */
#pragma once

#include "model/CurrencyType.h"
#include "platform/EnumName.h"

// One way to pay a price.
struct BundleCost {
  CurrencyType bundleCostType = CurrencyType::None;
  int amount = 0;

  QString ToString() const {
    return QStringLiteral("bundleCostType : (%1), amount : (%2)").arg(EnumName(bundleCostType)).arg(amount);
  }
  bool operator==(const BundleCost&) const = default;
};
