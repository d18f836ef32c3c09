#pragma once

#include "engine/MatchState.h"
#include "engine/PlayerRank.h"

// The steps of a game, as the referee asks for them.
class ICommandPort {
 public:
  virtual ~ICommandPort() = default;
  virtual void StartGame() = 0;
  virtual void SelectPlayerTurn() = 0;
  virtual void WaitForRollDice() = 0;
  virtual void WaitForPlayerMove(const MoveOptions& moveablePieces) = 0;
  virtual void RollDice() = 0;
  virtual void PlayerMove(int pieceId, int moveAmount) = 0;
  virtual void PieceCapture(int pieceId) = 0;
  virtual void FinishGame(const PlayerRanking& playerRankings, PlayerGameID winner, bool matchCanceled) = 0;
};
