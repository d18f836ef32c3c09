#include "screens/matchmaking/GroupBooster.h"

#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"

void GroupBooster::Update(int members, const ArenaItemData& arena) {
  const auto account = Account();
  if (members < 2) {
    account->ActiveBoosters.Remove(BoosterType::GroupMatch);
    return;
  }
  const auto& event = Configuration()->CashRewardData;
  const bool isEventRunning = Configuration()->TournamentRuns();
  if (arena.xpCoefficient <= 1 && !isEventRunning) return;
  Booster booster;
  booster.id = 1;
  booster.duration = 1;
  booster.index = members;
  booster.type = BoosterType::GroupMatch;
  if (arena.xpCoefficient > 1)
    booster.boostedCurrencies += BoostedCurrency{CurrencyType::XP, float(arena.xpCoefficient)};
  if (isEventRunning && event->GroupAdditive.Contains(members))
    booster.boostedCurrencies += BoostedCurrency{CurrencyType::CRC, float(event->GroupAdditive.At(members))};
  account->ActiveBoosters[BoosterType::GroupMatch] = booster;
}
