/*
 * Keeps the name of each win or loss counter that is hit, in call order, so a test can compare the
 * whole list and notice one that is hit twice or not at all.
 */
#pragma once

#include "engine/MatchServices.h"

struct RecordedCounters : IService, IMatchCounters {
  QStringList counted;

  void Offline_2_Win() override { counted += "Offline_2_Win"; }
  void Offline_4_Win() override { counted += "Offline_4_Win"; }
  void Online_2_Win() override { counted += "Online_2_Win"; }
  void Online_4_Win() override { counted += "Online_4_Win"; }
  void Offline_2_Lose() override { counted += "Offline_2_Lose"; }
  void Offline_4_Lose() override { counted += "Offline_4_Lose"; }
  void Online_2_Lose() override { counted += "Online_2_Lose"; }
  void Online_4_Lose() override { counted += "Online_4_Lose"; }
};
