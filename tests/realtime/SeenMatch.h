/*
 * Stands in for the match screen: it keeps the board in plain fields and draws nothing. Show()
 * loads a whole GameState, and the overrides then change the fields step by step as the engine
 * plays. Each step's callback is called before the override returns, so a match runs without
 * waiting for animations.
 */
#pragma once

#include <QtTest/QTest>

#include "engine/InstantView.h"
#include "engine/MatchMessages.h"
#include "engine/MatchServices.h"
#include "engine/OpCodes.h"
#include "realtime/client/NakamaClient.h"
#include "realtime/client/NakamaSocket.h"

// Where the pieces stand by seat, counted as progress; who gave up has none.
using SeenPieces = std::map<int, std::array<int, 4>>;

// Position -1 counts as 0 and position 0 as 1, so 0 means the same here as after PieceCaptured().
inline SeenPieces PiecesOf(const GameState& state) {
  SeenPieces seen;
  for (const auto& [seat, player] : state.PlayerByGameID) {
    // Left out entirely, which matches KillPlayer() erasing the seat.
    if (player.PlayerState == MatchPlayerState::PlayerStateSurrendered) continue;
    for (const MatchPiece& piece : player.Pieces) seen[seat][piece.PieceID] = piece.Position + 1;
  }
  return seen;
}

// The table of the game's own player: it shows each step at once, and he answers at once.
class SeenTable : public QObject, public InstantView, public IOnlineMatchPanel {
 public:
  SeenPieces pieces;
  PlayerGameID self = PlayerGameID::Player_Zero;
  PlayerGameID turn = PlayerGameID::Player_Zero;
  // When false, the own player neither rolls nor moves, but commands still finish.
  bool answers = true;
  bool buysRerolls = false;
  int timeOuts = 0;
  std::optional<PlayerGameID> winner;

  // The user must be among the state's players, since his seat is looked up by id.
  void Show(const GameState& state, const QString& userId) {
    pieces = PiecesOf(state);
    turn = PlayerGameID(state.CurrentPlayerData.PlayerGameId);
    self = PlayerGameID(state.PlayerByUserID.At(userId).GameID);
  }

  void SelectPlayerTurn(PlayerGameID seat, Action done) override {
    // Set before done(), which may lead straight into the next step.
    turn = seat;
    done();
  }
  void WaitForRollDice(PlayerGameID seat, bool, Action commandFinish, Action roll) override {
    // The command is finished before the roll is given, so the answer doesn't come in the middle
    // of it.
    commandFinish();
    if (seat == self && answers) roll();
  }
  // InstantView chooses the move for the own seat. For others the command is only finished,
  // because their move arrives as a result.
  void WaitForPlayerMove(PlayerGameID seat, const MoveOptions& moves, Action commandFinish, MoveAction move,
                         bool threeSix) override {
    if (seat == self && answers)
      InstantView::WaitForPlayerMove(seat, moves, commandFinish, move, threeSix);
    else
      commandFinish();
  }
  void PlayerMoveResult(PlayerGameID seat, int piece, int, int passed, int, Action done) override {
    // Stored as it comes, without the + 1 of PiecesOf(), because this value is already counted as
    // progress.
    pieces[int(seat)][piece] = passed;
    done();
  }
  void PieceCaptured(PlayerGameID seat, int piece, PlayerGameID, int, Action done) override {
    pieces[int(seat)][piece] = 0;
    done();
  }
  void KillPlayer(PlayerGameID seat) override { pieces.erase(int(seat)); }
  // Without buysRerolls the offer isn't declined but left unanswered.
  void OnRerollOption(PlayerGameID seat, bool, AnswerAction answer) override {
    if (seat == self && buysRerolls) answer(true);
  }
  void FinishGame(PlayerGameID first, const QList<MatchPlayer>&, bool, int) override { winner = first; }

  PlayerGameID SelfID() const override { return self; }
  // The comparison adds 1 for the own seat and 0 for another's, whatever the action was.
  void ProcessInputState(DoneActionType, PlayerGameID seat) override { timeOuts += seat == self; }
  void CloseTooltip() override {}
  BundleCost GetPlayerRerollCost() const override { return {}; }
};
