#pragma once

#include "engine/MatchEnums.h"
#include "platform/JsonRecord.h"

struct PlayerRank {
  PlayerGameID playerId;
  int rank;  // from 1

  bool operator==(const PlayerRank&) const = default;

  JSON_FIELDS(PlayerRank, playerId, rank)
};

using PlayerRanking = QList<PlayerRank>;  // the winner first
