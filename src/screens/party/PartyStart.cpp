#include "screens/party/PartyStart.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "screens/matchmaking/OwnParty.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "screens/matchmaking/PartyRecords.h"

PartySeats::Cards PartyStart::Members() const {
  const PartySeats::Cards ready = seats.ReadyCards();
  PartySeats::Cards members;
  for (const auto& [userId, member] : Party()->onlinePartyMembers)
    if (const UserSmallData* card = ready.Find(member.Username)) members[member.Username] = *card;
  return members;
}

void PartyStart::OpenSearch(const MatchmakerData& request) {
  Coordinator().OpenPanel<Panel_MatchMaking>(false)->Setup(request);
}

QCoro::Task<bool> PartyStart::Begin(MatchmakerData request) {
  const PartySeats::Cards members = Members();
  bool hasBegun = true;
  try {
    if (members.Size() == request.playerNumber)
      hasBegun = co_await match.Make(request, members);
    else if (members.Size() >= 2)
      co_await StartPartyMatchmaking(request);
    else
      SearchAlone(request);
  } catch (const std::exception& error) {
    GlobalLogger::LogException("starting the party's match", error);
    hasBegun = false;
  }
  co_return hasBegun;
}

// Who accepts an invitation from now on reads that the party is closed, and waits for nobody.
void PartyStart::SearchAlone(const MatchmakerData& request) {
  Launch("closing the party", Party()->CloseParty());
  OpenSearch(request);
}

// The others learn of the search as members; only the leader's own copy says that he leads.
QCoro::Task<> PartyStart::StartPartyMatchmaking(MatchmakerData request) {
  const QPointer self(this);
  const QString id = Party()->GetPartyID();
  const QString blocked = co_await PartyRecords::BlockedList();
  if (!self || Party()->GetPartyID() != id) co_return;  // the way back online has begun, and goes before
  const PartySeats::Cards members = Members();
  if (members.Size() < 2) co_return SearchAlone(request);  // the others have just gone
  request.AddMembersBlockedList(Account()->userModel->velmoraNumericId, blocked);
  Panel_MatchMaking::SearchTogether(request, members);
}
