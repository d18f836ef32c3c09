#pragma once

#include "model/MatchNames.h"
#include "model/UserSmallData.h"

// An invitation that the player sends.
struct PartyInvitePayload {
  QString targetUsername;  // on the realtime server
  QString partyId;
  UserSmallData senderUserSmallData;
  Arena_Type arena = Arena_Type::Arena_Tehran;
  qint64 betAmount = 0;
  int arenaId = 0;
};

// How many play in an arena that an invitation names by its id alone; 0: its text doesn't say so.
inline int PlayersNamed(int arenaId) {
  if (arenaId == 1 || arenaId == 2) return 2;
  return arenaId == 3 || arenaId == 4 ? 4 : 0;
}

// An invitation that the player received. What it says of its arena is a claim: the game's own list tells the
// city and the fee, by the arena's id.
struct PartyInviteData {
  QString partyId;
  UserSmallData senderUserSmallData;
  QString notificationCreateTime;
  QString notificationId;
  QString notificationSenderId;
  Arena_Type arena = Arena_Type::Arena_Tehran;
  qint64 betAmount = 0;
  int arenaId = 0;

  int Players() const { return PlayersNamed(arenaId) == 2 ? 2 : 4; }
};
