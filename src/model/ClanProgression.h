#pragma once

#include "platform/JsonRecord.h"

// What a clan gains with a level of its path.
struct ClanProgressionReward {
  QString rewardName;  // a key of the table "Group"
  QString rewardIcon;  // one without is not shown
  int count = 0;

  JSON_FIELDS(ClanProgressionReward, rewardName, rewardIcon, count)
};

struct ClanProgression {
  int level = 0;
  QList<ClanProgressionReward> clanProgressionRewardsList;

  QString ToString() const { return ToJsonText(*this); }

  JSON_FIELDS(ClanProgression, level, clanProgressionRewardsList)
};
