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

// An invitation that the player received.
struct PartyInviteData {
  QString partyId;
  UserSmallData senderUserSmallData;
  QString notificationCreateTime;
  QString notificationId;
  QString notificationSenderId;
  Arena_Type arena = Arena_Type::Arena_Tehran;
  qint64 betAmount = 0;
  int arenaId = 0;
};
