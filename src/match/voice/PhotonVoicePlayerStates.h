#pragma once

#include "engine/MatchEnums.h"
#include "platform/OrderedMap.h"

struct PlayerVoiceData {
  int photonPlayerId = -1;  // the number in the voice room; -1 while none was reported
  bool talking = false;
};

// Who speaks in the voice room of the match, and whom this player has muted. Both outlive the match screen,
// which a lost connection takes down: the mutes last until another match is found.
struct PhotonVoicePlayerStates {
  static inline OrderedMap<PlayerGameID, PlayerVoiceData> playerIdMaps;

  static void EnterRoom(const QString& name);  // forgets who sat in another

  static void AddOrSet(PlayerGameID playerID, bool muted);
  static bool GetValue(PlayerGameID playerID);
  static void Delete();

 private:
  static inline QString room;
};
