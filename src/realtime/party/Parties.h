#pragma once

#include "realtime/NakamaConnection.h"
#include "realtime/party/PartyInvite.h"
#include "realtime/party/PartyMessages.h"

// The party that the player is in: friends who are matched together. Its lobby reads what the members tell
// each other; here it is only seen to who says it.
class Parties {
 public:
  using Presences = QList<UserPresence>;

  explicit Parties(NakamaConnection& connection);

  // Who is in the party, by realtime user id, and the others who came and went. All of it, and the
  // invitations sent, are forgotten with the party.
  OrderedMap<QString, UserPresence> onlinePartyMembers;
  Presences joinedPartyMembers, leavedPartyMembers;
  OrderedMap<QString, PartyInvitePayload> sentPartyInviteDictionary;  // by numeric id

  const std::optional<RealtimeParty>& GetParty() const { return party; }
  QString GetPartyID() const { return party ? party->PartyId : QString(); }
  bool IsPartyLeader() const;  // also without a party; never without a connection
  bool IsPartyFull() const { return party && onlinePartyMembers.Size() == party->MaxSize; }

  QCoro::Task<> CreateParty(int maxPlayers);
  QCoro::Task<> LeaveParty();
  QCoro::Task<> CloseParty();  // a member only leaves it

  // Sent once; a failure is logged.
  void SendPartyOpCode(PartyOpCodes opCode) { SendPartyOpCode(opCode, qint64(opCode)); }
  template <class Data>
  void SendPartyOpCode(PartyOpCodes opCode, const Data& data) {
    Send(opCode, ToJsonText(data));
  }
  void KickPartyPlayer(const QString& nakamaUsername) {  // who then leaves by itself
    SendPartyOpCode(PartyOpCodes::LeaderKickedMember, nakamaUsername);
  }

 private:
  void Hold(const RealtimeParty& newParty);
  void Forget();
  void Send(PartyOpCodes opCode, const QString& payload);
  void PrintParty() const;

  void OnReceivedParty(const RealtimeParty& received);
  void OnReceivedPartyClose(const PartyTicket& closed);
  void OnReceivedPartyData(const RealtimeState& message);
  void OnReceivedPartyLeader(const PartyLeader& leader);
  void OnReceivedPartyPresence(const PresenceEvent& event);
  void AddMembers(const Presences& joins);
  void RemoveMembers(const Presences& leaves);

  NakamaConnection& connection;
  std::optional<RealtimeParty> party;
};
