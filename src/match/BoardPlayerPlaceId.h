#pragma once

#include <optional>

#include "engine/MatchEnums.h"
#include "model/UserSmallData.h"
#include "platform/OrderedMap.h"

// The places round the board on this screen, in the order of play. The device's player sits at DownLeft.
enum class BoardPlayerPlaceId { DownLeft = 0, UpLeft = 1, UpRight = 2, DownRight = 3 };

using SeatOrder = OrderedMap<PlayerGameID, BoardPlayerPlaceId>;  // the seats of a match
using PlayerCards = OrderedMap<PlayerGameID, UserSmallData>;

inline std::optional<PlayerGameID> SeatAt(const SeatOrder& order, BoardPlayerPlaceId place) {
  for (const auto& [seat, seatPlace] : order)
    if (seatPlace == place) return seat;
  return std::nullopt;
}
