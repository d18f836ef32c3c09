#pragma once

#include "localserver/Accounts.h"
#include "localserver/realtime/Referee.h"

namespace server {

// What a match costs its players and brings them, on their accounts at the backend. Who has none there plays
// for nothing.
class MatchMoney {
 public:
  MatchMoney(Accounts& accounts, int arenaId) : accounts(accounts), arenaId(arenaId) {}

  void TakeEntry(MatchSeats& seats) const;
  void GiveBack(const MatchSeats& seats) const;
  void Reward(const MatchSeats& seats, PlayerGameID winner) const;
  bool PayReroll(MatchSeat& seat) const;  // with a token, else with gems

 private:
  Accounts& accounts;
  int arenaId;
};

}  // namespace server
