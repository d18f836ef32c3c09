#pragma once

#include "platform/JsonRecord.h"

// Which daily rewards wait for the player, as the realtime server last told. Kept in memory only.
struct NakamaRewardRecords {
  int LoginStreakRewardTrack = 0;  // positions in the reward lists
  int DaysActiveRewardTrack = 0;
  bool EligibleLoginStreak = false;
  bool EligibleDaysActive = false;
  qint64 NextGemTime = 0;          // Unix seconds
  qint64 CalculationUnixDate = 0;  // only a newer record replaces this one
  bool EligibleWelcomeBackReward = false;

  static void Fields(auto&& field) {
    field("login_streak_reward_track", &NakamaRewardRecords::LoginStreakRewardTrack);
    field("days_active_reward_track", &NakamaRewardRecords::DaysActiveRewardTrack);
    field("eligible_login_streak", &NakamaRewardRecords::EligibleLoginStreak);
    field("eligible_days_active", &NakamaRewardRecords::EligibleDaysActive);
    field("next_gem_time", &NakamaRewardRecords::NextGemTime);
    field("calculation_unix_date", &NakamaRewardRecords::CalculationUnixDate);
    field("eligible_welcome_back_reward", &NakamaRewardRecords::EligibleWelcomeBackReward);
  }
};
