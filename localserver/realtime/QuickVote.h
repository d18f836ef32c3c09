#pragma once

#include "localserver/realtime/Referee.h"

namespace server {

// Whether the players of a running match of four make it a quick one, which ends sooner.
class QuickVote : public QObject {
 public:
  QuickVote(const MatchSeats& seats, Referee::Teller tell) : seats(seats), tell(std::move(tell)) {}

  const VoteData& State() const { return data; }
  std::function<void()> accepted;

  void Begin();  // four players may start it for a while; two have nothing to vote on
  void Start(PlayerGameID seat);
  void Cast(PlayerGameID seat, VoteType vote);

 private:
  void EnterPhase(MatchVoteState phase, double seconds);
  void VoteOfBots();
  void Finish();

  const MatchSeats& seats;
  const Referee::Teller tell;
  VoteData data;
};

}  // namespace server
