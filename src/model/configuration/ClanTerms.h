#pragma once

#include "model/BundleCost.h"
#include "model/ClanProgression.h"
#include "model/Configuration.h"

// What a clan costs, how large it is, and what its levels bring.
struct ClanTerms {
  static constexpr int DefaultGroupSize = 30;

  explicit ClanTerms(const QList<ClanProgression>& progressions) {
    for (const ClanProgression& progression : progressions)
      if (!ClanProgressionPath.Contains(progression.level))
        ClanProgressionPath[progression.level] = progression;
  }

  OrderedMap<GroupCost, BundleCost> groupCosts;
  OrderedMap<int, ClanProgression> ClanProgressionPath;  // by clan level
};
