#pragma once

#include "engine/MatchState.h"

// Opens the table for a match that the realtime server has just started.
namespace OnlineMatchStart {

void Open(const GameState& state);

}  // namespace OnlineMatchStart
