/*
 * Works out what a finished match pays from the arena's settings, and separately how much a set of
 * boosters adds to one such reward. Both functions compute from their arguments alone and keep no
 * state.
 */
#include "match/result/MatchRewards.h"

QList<BasicReward> MatchRewards::Of(const ArenaItemData& arena, bool won, bool isInClan, bool eventIsActive) {
  QList<BasicReward> rewards;
  const auto add = [&](CurrencyType currency, int amount) { rewards += {{currency, amount}, 1, 1}; };
  if (won) add(arena.bundleRewardType, arena.prize);
  if (eventIsActive) add(CurrencyType::CRC, won ? arena.CRC : arena.CRCLosers);
  add(CurrencyType::XP, arena.xp);
  if (won && isInClan) add(CurrencyType::ClanXP, arena.clanXp);
  return rewards;
}

float MatchRewards::Extra(const BundleReward& reward, const OrderedMap<BoosterType, Booster>& boosters) {
  float added = 0, factor = 1;
  for (const auto& [type, booster] : boosters)
    for (const BoostedCurrency& boosted : booster.boostedCurrencies) {
      if (boosted.type != reward.bundleRewardType) continue;
      if (type == BoosterType::GroupMatch && boosted.type == CurrencyType::CRC)
        added += boosted.coefficient;
      else
        factor *= boosted.coefficient;
    }
  const float amount = float(reward.amount);
  // Without a matching booster this is 0. For a CRC amount of 100 with factors 2 and 1.5 and a
  // GroupMatch coefficient of 20, it is 20 + 300 - 100 = 220.
  return added + factor * amount - amount;
}
