#pragma once

#include <QCoro/QCoroTask>

#include "realtime/party/PartyMessages.h"

// The match that a leader has the server make for a party that fills the table: nobody else would fit to a
// ticket of theirs. The members join it first, then he.
class PartysMatch : public QObject {
 public:
  using Cards = OrderedMap<QString, UserSmallData>;

  // All who play, the leader included, by realtime user name. False: none could be made.
  QCoro::Task<bool> Make(MatchmakerData request, Cards players);
  bool IsAwaited() const { return made.has_value(); }  // nobody has joined it yet
  std::optional<FullPartyMatchData> Take() { return std::exchange(made, std::nullopt); }

 private:
  std::optional<FullPartyMatchData> made;
};
