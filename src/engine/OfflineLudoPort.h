#pragma once

#include "engine/ICommandPort.h"

class LudoGameModel;

// Turns each step into a numbered command on the game's queue.
class OfflineLudoPort : public ICommandPort {
 public:
  explicit OfflineLudoPort(LudoGameModel& gameModel) : gameModel(gameModel) {}

  void StartGame() override;
  void SelectPlayerTurn() override;
  void WaitForRollDice() override;
  void WaitForPlayerMove(const MoveOptions& moveablePieces) override;
  void RollDice() override;
  void PlayerMove(int pieceId, int moveAmount) override;
  void PieceCapture(int pieceId) override;
  void FinishGame(const PlayerRanking& playerRankings, PlayerGameID winner, bool matchCanceled) override;

 private:
  template <class Command, class... Values>
  void Queue(void (LudoGameModel::*continuation)(), const Values&... values);

  LudoGameModel& gameModel;
};
