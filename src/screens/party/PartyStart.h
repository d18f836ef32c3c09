#pragma once

#include <QCoro/QCoroTask>

#include "screens/matchmaking/PartysMatch.h"
#include "screens/party/PartySeats.h"

// The leader's roads from the lobby into a match: a party that fills the table has a match made for it, a
// smaller one searches together, and whoever is alone searches alone. Only who is ready comes along.
class PartyStart : public QObject {
 public:
  explicit PartyStart(const PartySeats& seats) : seats(seats) {}

  QCoro::Task<bool> Begin(MatchmakerData request);  // false: there is no match, nor a search
  PartysMatch match;

  static void OpenSearch(const MatchmakerData& request);  // in place of the lobby

 private:
  PartySeats::Cards Members() const;  // by realtime user name
  QCoro::Task<> StartPartyMatchmaking(MatchmakerData request);
  void SearchAlone(const MatchmakerData& request);

  const PartySeats& seats;
};
