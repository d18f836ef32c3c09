#pragma once

#include "realtime/client/Records.h"

struct GroupLeaderboardRecord {
  explicit GroupLeaderboardRecord(const LeaderboardRecord& record);  // fails when its metadata can't be read

  QString Name;
  QString Id;
  QString Score;
  QString Rank;
  QString Level;
  int AvatarUrl = 0;
};

// A board of clans, as the leaderboard panel shows it.
struct GroupLeaderboardMetadata {
  QList<GroupLeaderboardRecord> Records;  // the best first
  QString selfRank = "-";                 // of the player's own clan
  QString selfScore = "0";
  QDateTime expireyTime;
};
