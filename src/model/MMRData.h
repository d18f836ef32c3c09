#pragma once

#include "platform/JsonRecord.h"

enum class MMRState { Inactive = 0, ActiveWithAbTest = 1, Active = 2 };
enum class PlayerTier { Newbie = 0, Weak = 1, Intermediate = 2, Pro = 3 };
enum class MatchDifficulty { Novice = 0, Easy = 1, Medium = 2, Hard = 3, NOTHING = 99 };

// How a player's results choose the difficulty of a search.
struct MMRData {
  MMRState State = MMRState::Active;
  int BeginnerMatches = 7;
  double FamiliarMatches = 25;
  OrderedMap<PlayerTier, double> TierWinRates{{PlayerTier::Newbie, 0},
                                              {PlayerTier::Weak, 0.3},
                                              {PlayerTier::Intermediate, 0.4},
                                              {PlayerTier::Pro, 1}};
  OrderedMap<PlayerTier, QList<double>> MMRPool{{PlayerTier::Newbie, {1, -1, -1, -1}},
                                                {PlayerTier::Weak, {-1, 0.45, 0.8, 1}},
                                                {PlayerTier::Intermediate, {0.14, 0.39, 0.67, 1}},
                                                {PlayerTier::Pro, {-1, 0.2, 0.5, 1}}};
  int CancellationDelay = 10;  // seconds

  static constexpr auto Fields() {
    return std::tuple(
        JsonField("State", &MMRData::State), JsonField("beginner_matches", &MMRData::BeginnerMatches),
        JsonField("familiar_matches", &MMRData::FamiliarMatches),
        JsonField("tier_win_rates", &MMRData::TierWinRates), JsonField("mmr_pool", &MMRData::MMRPool),
        JsonField("cancellation_delay", &MMRData::CancellationDelay));
  }
};
