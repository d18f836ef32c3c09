#pragma once

#include "model/User.h"
#include "model/UserStatisticsData.h"

// What a player's card tells of him, whoever he is.
struct PlayerProfileInspectData {
  UserSmallData userSmallData;
  UserStatisticsData userStatisticsData;
  qint64 xp = 0;
  int allDonations = 0;  // to his clans
  QString createTime;    // of his account on the realtime server

  static PlayerProfileInspectData Own();  // as it is known here
};
