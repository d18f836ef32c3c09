#pragma once

#include "engine/LiveReactionsData.h"
#include "engine/MatchMessages.h"
#include "engine/MatchServices.h"
#include "engine/OpCodes.h"
#include "realtime/MatchEntry.h"
#include "realtime/social/ClanDonations.h"

// What is said in the online match that the player is in. The server referees. What the player wants is sent
// once; a send that fails is only logged, for the server's next message or the lost socket tells how it goes
// on.
class MatchChannel : public MatchEntry, public IOnlineMatch {
 public:
  using OnRejoinMatch = std::function<void(const GameState& state)>;

  MatchChannel(NakamaConnection& connection, Parties& parties, ClanDonations& donations);

  GameState gameState;  // the last whole state that the server told
  // A card comes from the player's own device. Whose it is, the server tells.
  UserSmallData CardOf(const MatchPlayer& player) const;

  // Rejoins the stored match. A call is answered unless the socket closes or another call follows.
  void CheckActiveGame(OnRejoinMatch onRejoinMatch, std::function<void()> onFailure);

  void SendMatchState(OpCodes opCode);
  template <class State>
  void SendMatchState(OpCodes opCode, const State& state) {
    Send(opCode, ToJsonText(state));
  }
  void SendMinimizeOrReOpenState(OpCodes opCode);
  void SendRollRequest(PlayerGameID seat) override;
  void SendMoveRequest(PlayerGameID seat, int pieceId, int diceValue) override;
  void SendReRollRequest(PlayerGameID seat, const IOnlineMatchPanel& panel) override;
  QCoro::Task<> SendRerollPurchaseRequest(BundleCost price);
  void OnRerollPaid(const BundleCost& price);  // once for each: the wallet here follows the server's
  void SendVotingStart(PlayerGameID seat);
  void SendVote(PlayerGameID seat, VoteType voteType);
  void SendLiveReactions(const LiveReactionsData& reaction);

  void SetLastMatchId(const QString& matchId) override { MatchEntry::SetLastMatchId(matchId); }
  const GameState& CurrentMatchState() const override { return gameState; }
  QString OwnUserId() const override { return connection.GetNakamaUserId(); }
  bool IsWaitingForRejoinData() const override { return bool(rejoin); }
  void OnMatchStart(const GameState& state) override;
  void OnRejoinResponse(const GameState& state) override;
  void PlaySound(const QString& name) override;

 private:
  void NoteReroll(const BundleCost& price);

  struct Rejoin {
    OnRejoinMatch succeed;
    std::function<void()> fail;
    GameClock::Id wait = 0;  // for the answer
  };

  void OnMessage(const RealtimeState& state) override;
  void Send(OpCodes opCode, const QString& payload);
  QCoro::Task<> AskForState(std::shared_ptr<Rejoin> asked);
  const UserPresence* PresenceOf(const QString& userId) const;
  QCoro::Task<> LearnNames();
  QCoro::Task<> Return(std::shared_ptr<Rejoin> asked);
  void EndRejoin(std::shared_ptr<Rejoin> asked);

  ClanDonations& donations;
  std::shared_ptr<Rejoin> rejoin;
};
