#pragma once

#include "realtime/Matchmaking.h"

enum class JoinPartyStatus {
  Ok = 1,
  PartyFull_Error = 2,
  InvalidPartyId_Error = 3,
  PartyNotFound_Error = 4,
  UnCaught_Error = 5,
  Overtaken = 6,  // the player wanted something else meanwhile
};

// How friends come into a party: one invites, the other accepts.
class PartyInvitations {
 public:
  PartyInvitations(NakamaConnection& connection, Matchmaking& matchmaking, Parties& parties)
      : connection(connection), matchmaking(matchmaking), parties(parties) {}

  QCoro::Task<> SendPartyIdInvite(PartyInvitePayload partyInvitePayload);
  // Leaves the search or the party that the player is in. The new party comes with the server's next event.
  QCoro::Task<JoinPartyStatus> JoinParty(QString partyID);
  void OnAcceptPartyInvite(const PartyInviteData& data);  // raises the event that leads into the party

 private:
  NakamaConnection& connection;
  Matchmaking& matchmaking;
  Parties& parties;
};
