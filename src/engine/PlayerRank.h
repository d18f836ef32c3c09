#pragma once

#include "engine/MatchEnums.h"
#include "platform/JsonRecord.h"

struct PlayerRank {
  PlayerGameID playerId;
  int rank;  // from 1

  bool operator==(const PlayerRank&) const = default;

  static constexpr auto Fields() {
    return std::tuple(JsonField("playerId", &PlayerRank::playerId), JsonField("rank", &PlayerRank::rank));
  }
};

using PlayerRanking = QList<PlayerRank>;  // the winner first
