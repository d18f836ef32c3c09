#pragma once

#include "realtime/client/Records.h"

// A clan's level and limits, as its metadata tells them; what can't be read keeps its default.
struct GroupStorageStatistics {
  GroupStorageStatistics() = default;
  explicit GroupStorageStatistics(const RealtimeGroup& group);

  int Level = 1;
  qint64 Xp = 0;
  qint64 CurrentLevelThreshold = 0;
  qint64 NextLevelThreshold = 8000;
  int MaxElders = 2;
  int DonationCapacity = 1;  // re-rolls that a member may ask for at once
};
