#pragma once

#include "platform/JsonRecord.h"

// What a clan gains with a level of its path.
struct ClanProgressionReward {
  QString rewardName;  // a key of the table "Group"
  QString rewardIcon;  // one without is not shown
  int count = 0;

  static constexpr auto Fields() {
    return std::tuple(JsonField("rewardName", &ClanProgressionReward::rewardName),
                      JsonField("rewardIcon", &ClanProgressionReward::rewardIcon),
                      JsonField("count", &ClanProgressionReward::count));
  }
};

struct ClanProgression {
  int level = 0;
  QList<ClanProgressionReward> clanProgressionRewardsList;

  QString ToString() const { return ToJsonText(*this); }

  static constexpr auto Fields() {
    return std::tuple(JsonField("level", &ClanProgression::level),
                      JsonField("clanProgressionRewardsList", &ClanProgression::clanProgressionRewardsList));
  }
};
