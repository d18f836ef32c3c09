#pragma once

#include "engine/MatchState.h"

// What the result screen is told of an online match.
struct OnlineMatchResult {
  QList<MatchPlayer> opponents;
  PlayerGameID winner = PlayerGameID::Player_Zero;
  PlayerGameID self = PlayerGameID::Player_Zero;
  bool levelUp = false;
  bool canceled = false;
};
