#include "screens/matchmaking/SkillBasedSearch.h"

#include "model/GameConfigurationManager.h"
#include "services/analytics/BIManager.h"

PlayerTier SkillBasedSearch::TierOf(const MMRData& rule, const QList<int>& results) {
  const int played = int(results.size());
  float winRate = -1;
  if (played > rule.BeginnerMatches) {
    const float wins = float(results.count(1));
    winRate = wins / float(played);
    // Matches that aren't played yet count as results at a fixed rate.
    if (rule.FamiliarMatches > float(played))
      winRate =
          (winRate * float(played) + rule.FamiliarMatches / 100 * (rule.FamiliarMatches - float(played))) /
          rule.FamiliarMatches;
  }
  for (const PlayerTier tier :
       {PlayerTier::Newbie, PlayerTier::Weak, PlayerTier::Intermediate, PlayerTier::Pro})
    if (rule.TierWinRates.Contains(tier) && rule.TierWinRates.At(tier) >= winRate) return tier;
  return PlayerTier::Newbie;
}

MatchDifficulty SkillBasedSearch::DifficultyOf(const MMRData& rule, PlayerTier tier, float x) {
  const QList<float> pool = rule.MMRPool.Get(tier);
  for (int i = 0; i < std::min<int>(4, int(pool.size())); ++i)
    if (x <= pool[i]) return MatchDifficulty(i);
  return MatchDifficulty::Novice;
}

// An experiment may switch the rule on for a player, or bring another one; it can't overrule "off".
std::optional<MMRData> SkillBasedSearch::RuleFor(int arenaType) {
  if (arenaType != int(Arena_Type::Arena_Tehran) && arenaType != int(Arena_Type::Arena_Jeddah)) return {};
  const MMRData& configured = Configuration()->MMRData;
  const auto bi = Analytics();
  const auto experiment = bi->GetRemoteConfigsValue<MMRData>("MMRTest1Override");
  const bool isChosen = experiment || bi->GetRemoteConfigsValue("MMRTest1") == "Active";
  if (configured.State == MMRState::Active || (configured.State == MMRState::ActiveWithAbTest && isChosen))
    return experiment.value_or(configured);
  return {};
}
