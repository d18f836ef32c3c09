#pragma once

#include <QString>

#include "model/CurrencyType.h"
#include "model/MatchNames.h"

// One arena of the match list.
struct ArenaItemData {
  int id = 0;
  qint64 entryFee = 0;
  int prize = 0;
  CurrencyType bundleRewardType = CurrencyType::None;  // of the prize
  int xp = 0;
  int priority = 0;
  int CRC = 0;  // the event's currency, for the winner
  int CRCLosers = 0;
  int clanXp = 0;
  int xpCoefficient = 0;
  Arena_Type type = Arena_Type::Arena_Tehran;
  int arenaIndex = 0;
  QString title;
};
