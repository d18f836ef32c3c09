#pragma once

#include "model/Configuration.h"

// How far a player has come within a level.
struct LevelProgress {
  qint64 progress = 0;
  qint64 max = 1;  // 1 at the last level, and where the level isn't known
  QString text;

  static LevelProgress Of(const OrderedMap<int, LevelData>& levels, int level, qint64 xp);

  bool WouldLevelUp(qint64 reward) const { return max != 1 && progress + reward >= max; }
};

Star_Type StarTypeOf(int level);
