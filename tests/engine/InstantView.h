#pragma once

#include "engine/ILudoGameViewPort.h"

// A match view without a picture: what it shows is over at once, and so is each wait.
class InstantView : public ILudoGameViewPort {
 public:
  int steps = 0;  // shown so far; offline each command is one
  bool isFinished = false;

  GamePlatform Platform() const override { return GamePlatform::OfflineBot; }
  Arena_Type GameArena() const override { return Arena_Type::Arena_Tehran; }
  void StartGame(const GameState*, Action done) override { Show(done); }
  void SelectPlayerTurn(PlayerGameID, Action done) override { Show(done); }
  void WaitForRollDice(PlayerGameID, bool, Action commandFinish, Action roll) override {
    Show(commandFinish);
    roll();
  }
  void RollDiceResult(PlayerGameID, const QList<int>&, bool, Action done) override { Show(done); }
  void WaitForPlayerMove(PlayerGameID, const MoveOptions& moves, Action commandFinish, MoveAction move,
                         bool) override {
    const PieceMoveData chosen = Choose(moves);
    Show(commandFinish);
    move(chosen.pieceID, chosen.diceValue);
  }
  void PlayerMoveResult(PlayerGameID, int, int, int, int, Action done) override { Show(done); }
  void PieceCaptured(PlayerGameID, int, PlayerGameID, int, Action done) override { Show(done); }
  void FinishGame(PlayerGameID, const QList<MatchPlayer>&, bool, int) override {
    ++steps;
    isFinished = true;
  }
  void MovePiecesInstant(const PlayerPiecesDatas&, Action done) override { done(); }
  void AddDiceValueToDiceCache(PlayerGameID, int) override {}
  void RemoveLastDiceValueFromDiceCache(PlayerGameID) override {}
  void OnRerollOption(PlayerGameID, bool, AnswerAction done) override { done(true); }
  void OnPlayerStateUpdate(PlayerState) override {}
  void KillPlayer(PlayerGameID) override {}
  void DestroyPanel() override {}

 private:
  void Show(const Action& done) {
    ++steps;
    done();
  }

  // The usable move whose index is the number of steps so far: varied, and the same each time.
  PieceMoveData Choose(const MoveOptions& moves) const {
    QList<PieceMoveData> usable;
    for (const auto& [piece, options] : moves)
      for (const PieceMoveData& option : options)
        if (option.usable) usable.append(option);
    return usable[steps % usable.size()];
  }
};
