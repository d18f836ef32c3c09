#pragma once

#include "model/MMRData.h"
#include "realtime/MatchEntry.h"
#include "realtime/party/PartyMatchmakingData.h"

// The ways into an online match: a search by oneself or with one's party, or a match that is made for a party
// that fills it. Each ends with the broker's FoundMatch.
class Matchmaking {
 public:
  using Cards = OrderedMap<QString, UserSmallData>;

  Matchmaking(NakamaConnection& connection, MatchEntry& entry, Parties& parties);

  // All fail when the server refuses.
  QCoro::Task<> FindMatchRequest(int playerNumber, int arenaType, int arenaID,
                                 std::optional<MatchDifficulty> matchDifficulty = {});
  QCoro::Task<> FindMatchPartyRequest(int playerNumber, int arenaType, int arenaID,
                                      Cards userSmallDatas);  // by realtime user name
  QCoro::Task<> CancelMatchmaking();                          // and leave the party

  QCoro::Task<QString> LeaderCreateMatch(int playerCount, int arenaID, Cards smallDatas);  // empty: none
  QCoro::Task<> PartyLeaderJoinFullPartyMatch(FullPartyMatchData fullPartyMatchData);
  QCoro::Task<> PartyMemberJoinFullPartyMatch(FullPartyMatchData fullPartyMatchData);  // and tell the leader

 private:
  JsonObject Properties(int arenaType, int arenaID, const PartyMatchmakingData& party) const;
  QCoro::Task<> Search(QString kind, JsonObject wanted, int playerNumber);
  QCoro::Task<> JoinFullPartyMatch(FullPartyMatchData made, bool tellsLeader);
  QCoro::Task<> OnReceivedMatchmakerMatched(MatchmakerMatched matched);

  NakamaConnection& connection;
  MatchEntry& entry;
  Parties& parties;
};
