#include "screens/party/PartyStart.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "realtime/Matchmaking.h"
#include "screens/matchmaking/OwnParty.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "screens/matchmaking/PartyRecords.h"

PartySeats::Cards PartyStart::MembersBy(QString UserPresence::*key) const {
  const PartySeats::Cards ready = seats.ReadyCards();
  PartySeats::Cards members;
  for (const auto& [userId, member] : Party()->onlinePartyMembers)
    if (const UserSmallData* card = ready.Find(member.Username)) members[member.*key] = *card;
  return members;
}

void PartyStart::OpenSearch(const MatchmakerData& request) {
  Coordinator().OpenPanel<Panel_MatchMaking>(false)->Setup(request);
}

QCoro::Task<bool> PartyStart::Begin(MatchmakerData request) {
  const int members = MembersBy(&UserPresence::UserId).Size();
  bool hasBegun = true;
  try {
    if (members == request.playerNumber)
      hasBegun = co_await StartFullPartyMatch(request);
    else if (members >= 2)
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

QCoro::Task<bool> PartyStart::StartFullPartyMatch(MatchmakerData request) {
  const QPointer self(this);
  const auto party = Party();
  const QString id = party->GetPartyID();
  const PartySeats::Cards members = MembersBy(&UserPresence::UserId);
  const auto matches = ServiceLocator::Find<Matchmaking>();
  const QString matchId = co_await matches->LeaderCreateMatch(request.playerNumber, request.arenaID, members);
  if (!self || party->GetPartyID() != id) co_return false;
  request.partyMembersBlockedList.Clear();  // a message has its limit
  const FullPartyMatchData created{request, matchId, party->GetParty()->Self.UserId, members};
  party->SendPartyOpCode(PartyOpCodes::FullPartyMatchCreated, created);
  if (matchId.isEmpty()) co_return false;
  fullPartyMatchData = created;
  co_return true;
}

// The others learn of the search as members; only the leader's own copy says that he leads.
QCoro::Task<> PartyStart::StartPartyMatchmaking(MatchmakerData request) {
  const QPointer self(this);
  const QString id = Party()->GetPartyID();
  const QString blocked = co_await PartyRecords::BlockedList();
  if (!self || Party()->GetPartyID() != id) co_return;  // the way back online has begun, and goes before
  const PartySeats::Cards members = MembersBy(&UserPresence::Username);
  if (members.Size() < 2) co_return SearchAlone(request);  // the others have just gone
  request.AddMembersBlockedList(Account()->userModel->velmoraNumericId, blocked);
  Panel_MatchMaking::SearchTogether(request, members);
}
