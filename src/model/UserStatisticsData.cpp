#include "model/UserStatisticsData.h"

UserStatisticsData UserStatisticsData::FromProfile(const JsonNode& profile) {
  UserStatisticsData statistics;
  statistics.gamesPlayed = profile["played_games"].ToInt();
  statistics.gamesWon = profile["won_games"].ToInt();
  statistics.relativeWinRate = FromJson<QList<int>>(profile["relative_win_rate"]);
  if (statistics.gamesPlayed > 0)
    statistics.winPercentage = int(qint64(statistics.gamesWon) * 100 / statistics.gamesPlayed);
  statistics.totalEarnedCoins = profile["total_earned_coins"].ToLong();
  return statistics;
}
