#pragma once

#include "realtime/NakamaConnection.h"
#include "realtime/Turns.h"
#include "realtime/party/PartyInvite.h"
#include "realtime/party/PartyMessages.h"

// The party that the player is in: friends who are matched together. Its lobby reads what the members tell
// each other; here it is only seen to what counts.
class Parties {
 public:
  using Presences = QList<UserPresence>;

  explicit Parties(NakamaConnection& connection);

  // Who is in the party, by realtime user id, and the others who came and went. All of it, and the
  // invitations sent, are forgotten with the party.
  OrderedMap<QString, UserPresence> onlinePartyMembers;
  Presences joinedPartyMembers, leavedPartyMembers;
  OrderedMap<QString, PartyInvitePayload> sentPartyInviteDictionary;  // by numeric id

  // What the player has said yes to: his host leads him into such a match only, and into none without it.
  std::optional<MatchmakerData> agreed;
  bool IsReady(const QString& username) const;         // as he has said last
  double UndecidedFor(const QString& username) const;  // seconds since he came, or thought better of it
  bool IsSearching() const { return isSearching; }
  Event<> SearchBegan;

  const std::optional<RealtimeParty>& GetParty() const { return party; }
  QString GetPartyID() const { return partyId; }  // known a moment before the party itself
  bool IsPartyLeader() const;                     // also without a party; never without a connection
  // In another player's party, or on the way into it.
  bool IsGuest() const { return !partyId.isEmpty() && (!party || !IsPartyLeader()); }
  bool IsPartyFull() const { return party && onlinePartyMembers.Size() == party->MaxSize; }

  // He is in one party at most, and the latest wish counts: whatever the server lets him into after another
  // wish is left again.
  QCoro::Task<> CreateParty(int maxPlayers);
  QCoro::Task<bool> EnterParty(QString id);  // whether that is still wanted
  QCoro::Task<> LeaveParty() { return End("party_leave"); }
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
  void RemovePartyPlayer(const UserPresence& member);  // by the server, whether he hears it or not

 private:
  QCoro::Task<JsonNode> Enter(QString question, JsonObject wanted);  // null: it isn't wanted any more
  QCoro::Task<> End(QString message);
  void Hold(const RealtimeParty& newParty);
  void Forget();
  void Send(PartyOpCodes opCode, const QString& payload);
  void PrintParty() const;
  void HearOfSearch();
  void SeatUndecided(const UserPresence& member);
  void HearWord(const QString& id, bool isReady);

  void OnReceivedParty(const RealtimeParty& received);
  void OnReceivedPartyClose(const PartyTicket& closed);
  void OnReceivedPartyData(const RealtimeState& message);
  void OnReceivedPartyLeader(const PartyLeader& leader);
  void OnReceivedPartyTicket(const PartyTicket& ticket);
  void OnReceivedPartyPresence(const PresenceEvent& event);
  void AddMembers(const Presences& joins);
  void RemoveMembers(const Presences& leaves);

  NakamaConnection& connection;
  QString partyId;
  std::optional<RealtimeParty> party;
  struct Word {
    bool isReady = false;
    double since = 0;
  };
  OrderedMap<QString, Word> words;  // the members', by numeric id
  bool isSearching = false;
  Turns turns;
  int lastWish = 0;
};
