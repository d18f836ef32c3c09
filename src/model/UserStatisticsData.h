#pragma once

#include "platform/JsonRecord.h"

// How a player has played so far.
struct UserStatisticsData {
  int gamesPlayed = 0;
  int gamesWon = 0;
  int winPercentage = 0;
  qint64 totalEarnedCoins = 0;
  QList<int> relativeWinRate;

  // From the profile that the backend answers.
  static UserStatisticsData FromProfile(const JsonNode& profile) {
    UserStatisticsData statistics;
    statistics.gamesPlayed = profile["played_games"].ToInt();
    statistics.gamesWon = profile["won_games"].ToInt();
    if (statistics.gamesPlayed > 0)
      statistics.winPercentage = statistics.gamesWon * 100 / statistics.gamesPlayed;
    statistics.totalEarnedCoins = profile["total_earned_coins"].ToLong();
    statistics.relativeWinRate = FromJson<QList<int>>(profile["relative_win_rate"]);
    return statistics;
  }
};
