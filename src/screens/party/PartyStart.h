#pragma once

#include <QCoro/QCoroTask>

#include "realtime/party/PartyMessages.h"

// The leader's roads from the lobby into a match: a party that fills the table has a match made for it, a
// smaller one searches together, and whoever is alone searches alone.
class PartyStart : public QObject {
 public:
  using Cards = OrderedMap<QString, UserSmallData>;

  // `known` are the cards that the lobby has, by realtime user name. False: there is no match, nor a search.
  QCoro::Task<bool> Begin(MatchmakerData request, Cards known);
  // The match that was made for the party, once: the leader joins it after the first member.
  std::optional<FullPartyMatchData> TakeMatch() { return std::exchange(fullPartyMatchData, std::nullopt); }

  static void OpenSearch(const MatchmakerData& request);  // in place of the lobby

 private:
  QCoro::Task<bool> StartFullPartyMatch(MatchmakerData request, Cards known);
  QCoro::Task<bool> StartPartyMatchmaking(MatchmakerData request, Cards known);

  std::optional<FullPartyMatchData> fullPartyMatchData;
};
