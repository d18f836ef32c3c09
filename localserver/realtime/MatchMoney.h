#pragma once

#include "localserver/backend/Backend.h"
#include "localserver/realtime/Referee.h"

namespace server {

// What a match costs its players and brings them, on their accounts at the backend. Who has none there plays
// for nothing.
class MatchMoney {
 public:
  MatchMoney(Backend& backend, int arenaId) : backend(backend), arenaId(arenaId) {}

  void TakeEntry(MatchSeats& seats) const;
  void GiveBack(const MatchSeats& seats) const;
  void Reward(const MatchSeats& seats, PlayerGameID winner) const;
  bool PayReroll(MatchSeat& seat) const;  // with a token, else with gems

 private:
  PlayerAccount* AccountOf(const MatchSeat& seat) const { return backend.accounts.Numbered(seat.account); }

  Backend& backend;
  int arenaId;
};

}  // namespace server
