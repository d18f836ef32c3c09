#include "screens/matchmaking/PartysMatch.h"

#include "realtime/Matchmaking.h"
#include "screens/matchmaking/OwnParty.h"

QCoro::Task<bool> PartysMatch::Make(MatchmakerData request, Cards players) {
  const QPointer self(this);
  const auto party = Party();
  const QString id = party->GetPartyID();
  Cards members;
  for (const auto& [userId, member] : party->onlinePartyMembers)
    if (const UserSmallData* card = players.Find(member.Username)) members[userId] = *card;
  const auto matches = ServiceLocator::Find<Matchmaking>();
  const QString matchId = co_await matches->LeaderCreateMatch(request.playerNumber, request.arenaID, members);
  if (!self || party->GetPartyID() != id) co_return false;
  request.partyMembersBlockedList.Clear();  // a message has its limit
  request.partyMembers.Clear();
  const FullPartyMatchData created{request, matchId, party->GetParty()->Self.UserId, members};
  party->SendPartyOpCode(PartyOpCodes::FullPartyMatchCreated, created);
  if (matchId.isEmpty()) co_return false;
  made = created;
  co_return true;
}
