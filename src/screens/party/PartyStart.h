#pragma once

#include <QCoro/QCoroTask>

#include "realtime/client/Records.h"
#include "realtime/party/PartyMessages.h"
#include "screens/party/PartySeats.h"

// The leader's roads from the lobby into a match: a party that fills the table has a match made for it, a
// smaller one searches together, and whoever is alone searches alone. Only who is ready comes along.
class PartyStart : public QObject {
 public:
  explicit PartyStart(const PartySeats& seats) : seats(seats) {}

  QCoro::Task<bool> Begin(MatchmakerData request);  // false: there is no match, nor a search
  // The match that was made for the party, once: the leader joins it after the first member.
  std::optional<FullPartyMatchData> TakeMatch() { return std::exchange(fullPartyMatchData, std::nullopt); }

  static void OpenSearch(const MatchmakerData& request);  // in place of the lobby

 private:
  PartySeats::Cards MembersBy(QString UserPresence::*key) const;
  QCoro::Task<bool> StartFullPartyMatch(MatchmakerData request);
  QCoro::Task<> StartPartyMatchmaking(MatchmakerData request);
  void SearchAlone(const MatchmakerData& request);

  const PartySeats& seats;
  std::optional<FullPartyMatchData> fullPartyMatchData;
};
