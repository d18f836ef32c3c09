#pragma once

#include "platform/JsonRecord.h"

// How a player has played so far.
struct UserStatisticsData {
  int gamesPlayed = 0;
  int gamesWon = 0;
  QList<int> relativeWinRate;  // the latest matches, 1 for a win
  int winPercentage = 0;
  qint64 totalEarnedCoins = 0;

  static UserStatisticsData FromProfile(const JsonNode& profile);  // of the own or another player

  bool operator==(const UserStatisticsData&) const = default;

  JSON_FIELDS(UserStatisticsData, gamesPlayed, gamesWon, relativeWinRate, winPercentage, totalEarnedCoins)
};
