#pragma once

#include "engine/MatchState.h"

// Opens the table for a match of the realtime server.
namespace OnlineMatchStart {

// One that has just started.
void Open(const GameState& state);

// The same for one that this device was cut off from, at the point where it stands.
void Rejoin(const GameState& state);

}  // namespace OnlineMatchStart
