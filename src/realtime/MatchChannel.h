#pragma once

#include "engine/LiveReactionsData.h"
#include "engine/MatchMessages.h"
#include "engine/MatchServices.h"
#include "engine/OpCodes.h"
#include "realtime/social/ClanDonations.h"

// The online match: joined, played, left, and found again after the connection was lost. The server referees.
// What the player wants is sent once; a send that fails is only logged, for the server's next message or the
// lost socket tells how it goes on.
class MatchChannel : public IOnlineMatch {
 public:
  using OnRejoinMatch = std::function<void(const GameState& state)>;

  MatchChannel(NakamaConnection& connection, ClanDonations& donations);

  std::optional<RealtimeMatch> currentMatch;  // the one joined last
  GameState gameState;                        // the last whole state that the server told
  QString CurrentMatchId() const { return currentMatch ? currentMatch->MatchId : QString(); }

  // Joins by {"match_id": ...} or {"token": ...}. The match's commands gather in a queue of their own until
  // its panel is ready; its other messages wait until whoever awaits this has told of the match.
  QCoro::Task<> JoinMatch(JsonObject match);
  void LeaveMatch();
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
  void SendRerollPurchaseRequest(const BundleCost& price);
  void OnRerollPaid(const BundleCost& price);  // once for each: the wallet here follows the server's
  void SendVotingStart(PlayerGameID seat);
  void SendVote(PlayerGameID seat, VoteType voteType);
  void SendLiveReactions(const LiveReactionsData& reaction);

  QString GetLastMatchId() const;
  void SetLastMatchId(const QString& matchId) override;
  void SetLastMatchPartyState(int state);
  void SetLastMatchPlayerId(int playerId);

  const GameState& CurrentMatchState() const override { return gameState; }
  QString OwnUserId() const override { return connection.GetNakamaUserId(); }
  bool IsWaitingForRejoinData() const override { return bool(rejoin); }
  void OnMatchStart(const GameState& state) override;
  void OnRejoinResponse(const GameState& state) override;
  void PlaySound(const QString& name) override;

 private:
  struct Rejoin {
    OnRejoinMatch succeed;
    std::function<void()> fail;
  };

  void OnReceivedMatchState(const RealtimeState& state);
  void DeliverEarlyMessages();
  void Send(OpCodes opCode, const QString& payload);
  void Leave(const QString& matchId);
  void ForgetStoredMatch();
  QCoro::Task<> AskForState(std::shared_ptr<Rejoin> asked);
  void EndRejoin(const std::shared_ptr<Rejoin>& asked);

  NakamaConnection& connection;
  ClanDonations& donations;
  QObject life;  // of the delayed calls
  std::shared_ptr<Rejoin> rejoin;
  bool joining = false;
  QList<RealtimeState> earlyMessages;
};
