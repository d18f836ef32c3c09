#pragma once

#include "engine/MatchEnums.h"

// What the match screens share about the match that is set up, played, or was played last.
namespace GlobalVariables {

inline int playerNumber = 0;  // 2 or 4
inline GamePlatform gamePlatform = GamePlatform::None;

// The arena chosen for matchmaking, in the configuration's list for 2 or 4 players.
int CurrentArenaIndex();
void SetCurrentArenaIndex(int index);
int IndexOfArena(int players, int arenaId);  // -1 for none, which is the empty record
// Whoever enters a lobby pays for its arena.
inline void ChooseArena(int players, int arenaId) {
  SetCurrentArenaIndex(IndexOfArena(players, arenaId));
}

int LastMatchPlayerNumber();  // of the last online match
void SetLastMatchPlayerNumber(int number);

}  // namespace GlobalVariables
