#pragma once

#include "model/MMRData.h"

// Which opponents a player is given: the better the latest results, the harder.
namespace SkillBasedSearch {

PlayerTier TierOf(const MMRData& rule, const QList<int>& results);  // 1 for a win

// `x` is drawn evenly from 0 to 1.
MatchDifficulty DifficultyOf(const MMRData& rule, PlayerTier tier, float x);

// The rule that holds for a search in an arena; none where any opponent will do.
std::optional<MMRData> RuleFor(int arenaType);

}  // namespace SkillBasedSearch
