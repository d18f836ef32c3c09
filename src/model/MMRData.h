#pragma once

#include "platform/JsonRecord.h"

enum class MMRState { Inactive = 0, ActiveWithAbTest = 1, Active = 2 };
enum class PlayerTier { Newbie = 0, Weak = 1, Intermediate = 2, Pro = 3 };
enum class MatchDifficulty { Novice = 0, Easy = 1, Medium = 2, Hard = 3, NOTHING = 99 };
template <>
inline constexpr int lastNamedValue<MatchDifficulty> = 99;

// How a player's results choose the difficulty of a search.
struct MMRData {
  MMRState State = MMRState::Active;
  int BeginnerMatches = 7;
  float FamiliarMatches = 25;
  OrderedMap<PlayerTier, float> TierWinRates{{PlayerTier::Newbie, 0.f},
                                             {PlayerTier::Weak, 0.3f},
                                             {PlayerTier::Intermediate, 0.4f},
                                             {PlayerTier::Pro, 1.f}};
  // By difficulty, the share of searches up to and with it; -1 for one that is never drawn.
  OrderedMap<PlayerTier, QList<float>> MMRPool{{PlayerTier::Newbie, {1, -1, -1, -1}},
                                               {PlayerTier::Weak, {-1, 0.45f, 0.8f, 1}},
                                               {PlayerTier::Intermediate, {0.14f, 0.39f, 0.67f, 1}},
                                               {PlayerTier::Pro, {-1, 0.2f, 0.5f, 1}}};
  int CancellationDelay = 10;  // seconds

  static void Fields(auto&& field) {
    field("State", &MMRData::State);
    field("beginner_matches", &MMRData::BeginnerMatches);
    field("familiar_matches", &MMRData::FamiliarMatches);
    field("tier_win_rates", &MMRData::TierWinRates);
    field("mmr_pool", &MMRData::MMRPool);
    field("cancellation_delay", &MMRData::CancellationDelay);
  }
};
