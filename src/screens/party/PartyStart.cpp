#include "screens/party/PartyStart.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "realtime/Matchmaking.h"
#include "screens/matchmaking/OwnParty.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "screens/party/PartyRecords.h"

// Whoever is in the party by the time that all cards are known.
static QCoro::Task<PartyStart::Cards> MembersBy(QString UserPresence::*key, PartyStart::Cards known) {
  const auto party = Party();
  const QList<UserPresence> present = party->onlinePartyMembers.Values();
  for (const UserPresence& member : present) {
    if (known.Contains(member.Username)) continue;
    const UserSmallData card = co_await PartyRecords::CardOf(member.Username);
    known[member.Username] = card;
  }
  PartyStart::Cards members;
  for (const auto& [userId, member] : party->onlinePartyMembers)
    if (const UserSmallData* card = known.Find(member.Username)) members[member.*key] = *card;
  co_return members;
}

void PartyStart::OpenSearch(const MatchmakerData& request) {
  Coordinator().OpenPanel<Panel_MatchMaking>(false)->Setup(request);
}

QCoro::Task<bool> PartyStart::Begin(MatchmakerData request, Cards known) {
  const auto party = Party();
  bool hasBegun = false;
  try {
    if (party->IsPartyFull()) {
      hasBegun = co_await StartFullPartyMatch(request, known);
    } else if (party->GetParty() && party->onlinePartyMembers.Size() >= 2) {
      hasBegun = co_await StartPartyMatchmaking(request, known);
    } else {
      OpenSearch(request);
      hasBegun = true;
    }
  } catch (const std::exception& error) {
    GlobalLogger::LogException("starting the party's match", error);
  }
  co_return hasBegun;
}

QCoro::Task<bool> PartyStart::StartFullPartyMatch(MatchmakerData request, Cards known) {
  const QPointer self(this);
  const auto party = Party();
  const QString id = party->GetPartyID();
  const Cards members = co_await MembersBy(&UserPresence::UserId, known);
  if (!self || party->GetPartyID() != id || !party->IsPartyFull()) co_return false;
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
QCoro::Task<bool> PartyStart::StartPartyMatchmaking(MatchmakerData request, Cards known) {
  const QPointer self(this);
  const auto party = Party();
  const QString id = party->GetPartyID();
  const QString blocked = co_await PartyRecords::BlockedList();
  const Cards members = co_await MembersBy(&UserPresence::Username, known);
  if (!self || party->GetPartyID() != id) co_return false;
  if (members.Size() < 2) {  // the others have just gone
    OpenSearch(request);
    co_return true;
  }
  request.SetAsPartyMatchmaker({}, party->GetParty()->Leader.Username);
  request.SetPartyMemberUserSmallDatas(members);
  MatchmakerData sent = request;
  sent.partyMembersBlockedList.Clear();  // a message has its limit
  party->SendPartyOpCode(PartyOpCodes::StartMatchMaker, sent);
  request.AddMembersBlockedList(Account()->userModel->velmoraNumericId, blocked);
  request.SetAsLeader();
  OpenSearch(request);
  co_return true;
}
