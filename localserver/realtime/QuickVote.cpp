#include "localserver/realtime/QuickVote.h"

#include "platform/GameClock.h"

namespace server {

static constexpr double mayBeStarted = 60;
static constexpr double mayBeVotedOn = 15;
static constexpr double botsThink = 2;

void QuickVote::EnterPhase(MatchVoteState phase, double seconds) {
  GameClock& clock = Clock();
  data.VotingState = phase;
  data.CurrentPhaseExpiration = clock.UtcNow().toSecsSinceEpoch() + qint64(seconds);
  clock.Cancel(this);
  clock.Delay(
      this, seconds, [this] { Finish(); }, GameClock::Pace::Real);
}

void QuickVote::Begin() {
  if (seats.Size() != 4) {
    data.VotingState = MatchVoteState::VotingFinished;
    data.Result = VoteType::Oppose;
    return;
  }
  EnterPhase(MatchVoteState::VotingNotStarted, mayBeStarted);
}

void QuickVote::Start(PlayerGameID seat) {
  if (data.VotingState != MatchVoteState::VotingNotStarted) return;
  for (const auto& [id, other] : seats)
    if (other.IsInGame()) data.Voters[id] = VoteType::Neutral;
  EnterPhase(MatchVoteState::VotingStarted, mayBeVotedOn);
  data.Voters[seat] = VoteType::Favor;
  tell(OpCodes::VotingStart, ToJson(data));
  Clock().Delay(
      this, botsThink, [this] { VoteOfBots(); }, GameClock::Pace::Real);
}

// They are easily won over.
void QuickVote::VoteOfBots() {
  for (const auto& [id, seat] : seats)
    if (seat.player.PlayerType == MatchPlayerType::Bot) Cast(id, VoteType::Favor);
}

void QuickVote::Cast(PlayerGameID seat, VoteType vote) {
  VoteType* own = data.Voters.Find(seat);
  if (data.VotingState != MatchVoteState::VotingStarted || !own || *own != VoteType::Neutral) return;
  if (vote != VoteType::Favor && vote != VoteType::Oppose) return;
  *own = vote;
  data.LastVote = vote;
  tell(OpCodes::CastVote, ToJson(data));
  if (!data.Voters.Values().contains(VoteType::Neutral)) Finish();
}

void QuickVote::Finish() {
  Clock().Cancel(this);
  const QList<VoteType> votes = data.Voters.Values();
  const bool isAccepted = votes.count(VoteType::Favor) * 2 > votes.size();
  data.VotingState = MatchVoteState::VotingFinished;
  data.Result = isAccepted ? VoteType::Favor : VoteType::Oppose;
  tell(OpCodes::VotingFinished, ToJson(data));
  if (isAccepted) accepted();
}

}  // namespace server
