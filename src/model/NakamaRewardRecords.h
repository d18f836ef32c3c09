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

  static constexpr auto Fields() {
    using Records = NakamaRewardRecords;
    return std::tuple(JsonField("login_streak_reward_track", &Records::LoginStreakRewardTrack),
                      JsonField("days_active_reward_track", &Records::DaysActiveRewardTrack),
                      JsonField("eligible_login_streak", &Records::EligibleLoginStreak),
                      JsonField("eligible_days_active", &Records::EligibleDaysActive),
                      JsonField("next_gem_time", &Records::NextGemTime),
                      JsonField("calculation_unix_date", &Records::CalculationUnixDate),
                      JsonField("eligible_welcome_back_reward", &Records::EligibleWelcomeBackReward));
  }
};
