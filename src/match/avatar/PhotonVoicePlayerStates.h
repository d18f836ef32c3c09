#pragma once

#include "engine/MatchEnums.h"
#include "platform/OrderedMap.h"

struct PlayerVoiceData {
  int photonPlayerId = -1;  // the voice service's id; -1 while none was reported
  bool talking = false;
};

// Who speaks on the voice channel of the match. It is known before the match screen opens, and outlives it.
struct PhotonVoicePlayerStates {
  static inline OrderedMap<PlayerGameID, PlayerVoiceData> playerIdMaps;
};
