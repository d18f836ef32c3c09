#pragma once

#include "model/ArenaItemData.h"
#include "model/Boosters.h"
#include "model/Rewards.h"

// What an online match brings, as the result shows it. The servers credit it.
namespace MatchRewards {

QList<BasicReward> Of(const ArenaItemData& arena, bool won, bool isInClan, bool eventIsActive);

// What the boosters add to a reward.
float Extra(const BundleReward& reward, const OrderedMap<BoosterType, Booster>& boosters);

}  // namespace MatchRewards
