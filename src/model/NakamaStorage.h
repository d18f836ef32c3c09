#pragma once

#include "platform/JsonRecord.h"

// What the realtime server keeps of a player, beside the account.

// Written by the client: from when on the next gem for watching an advert may be claimed.
struct NakamaSessionData {
  QString NextGemTime;  // a date and time

  NakamaSessionData() = default;
  explicit NakamaSessionData(const QString& json)
      : NextGemTime(JsonNode::ParseJsonString(json)["NextGemTime"].ToText()) {}

  QString GetJsonString() const { return JsonObject{{"NextGemTime", NextGemTime}}.ToJsonString(); }
};

// Written by the server. The client changes only its own copy.
struct NakamaPersistentData {
  bool ClaimedInstagramReward = false;
  bool ClaimedBaleReward = false;
  bool ClaimedRubikaReward = false;
  QString LastPurchasedSpecialOfferTimeBased = "";  // its shop package
  QString RollingOfferName = "";
  int ProgressRollingOffer = 0;  // packs taken
  int ProgressWelcomeOffer = 0;
  OrderedMap<int, bool> levelProgressionAndReward{{1, true}};  // level -> chest claimed

  static constexpr auto Fields() {
    return std::tuple(
        JsonField("ClaimedInstagramReward", &NakamaPersistentData::ClaimedInstagramReward),
        JsonField("ClaimedBaleReward", &NakamaPersistentData::ClaimedBaleReward),
        JsonField("ClaimedRubikaReward", &NakamaPersistentData::ClaimedRubikaReward),
        JsonField("LastPurchasedSpecialOfferTimeBased",
                  &NakamaPersistentData::LastPurchasedSpecialOfferTimeBased),
        JsonField("RollingOfferName", &NakamaPersistentData::RollingOfferName),
        JsonField("ProgressRollingOffer", &NakamaPersistentData::ProgressRollingOffer),
        JsonField("ProgressWelcomeOffer", &NakamaPersistentData::ProgressWelcomeOffer),
        JsonField("levelProgressionAndReward", &NakamaPersistentData::levelProgressionAndReward));
  }
};

// Comes in notifications: which rewards wait for the player.
struct NakamaRewardRecords {
  int LoginStreakRewardTrack = 0;
  int DaysActiveRewardTrack = 0;
  bool EligibleLoginStreak = false;
  bool EligibleDaysActive = false;
  qint64 NextGemTime = 0;          // Unix seconds
  qint64 CalculationUnixDate = 0;  // the newer record counts
  bool EligibleWelcomeBackReward = false;

  static constexpr auto Fields() {
    return std::tuple(
        JsonField("login_streak_reward_track", &NakamaRewardRecords::LoginStreakRewardTrack),
        JsonField("days_active_reward_track", &NakamaRewardRecords::DaysActiveRewardTrack),
        JsonField("eligible_login_streak", &NakamaRewardRecords::EligibleLoginStreak),
        JsonField("eligible_days_active", &NakamaRewardRecords::EligibleDaysActive),
        JsonField("next_gem_time", &NakamaRewardRecords::NextGemTime),
        JsonField("calculation_unix_date", &NakamaRewardRecords::CalculationUnixDate),
        JsonField("eligible_welcome_back_reward", &NakamaRewardRecords::EligibleWelcomeBackReward));
  }
};
