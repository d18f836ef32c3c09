/*
 * Carries out the steps of an offline game, one Execute for each command. A step that changes the
 * game does so in the referee first and then gives the view the outcome, as a rule with a callback
 * that finishes the command. The steps that wait for the player pass a second callback, which
 * feeds his answer back into the game model.
 */
#include "engine/OfflineCommands.h"

#include "platform/GlobalLogger.h"

template <>
void StartGameCommand::Execute() {
  View().StartGame(nullptr, DoneAction());
}

template <>
void SelectPlayerTurnCommand::Execute() {
  gameModel.gameProcessor.ChangeTurn(data.playerId);
  View().SelectPlayerTurn(data.playerId, DoneAction());
}

template <>
void WaitForRollDiceCommand::Execute() {
  View().WaitForRollDice(data.playerId, data.threeSix, DoneAction(),
                         AnswerAction([](LudoGameModel& game) { game.RollDice(); }));
}

template <>
void RollDiceCommand::Execute() {
  LudoGameProcessor& referee = gameModel.gameProcessor;
  if (data.isReroll) {
    // The old value has to go before ProcessDice takes the new one, or the re-roll would remove
    // its own result.
    referee.RemoveLastDice();
    GlobalLogger::Log("<colro=magenta>REMOVING LAST DICE OF PLAYER FOR REROLL</color>");
  }
  referee.ProcessDice(data.diceValue);
  GlobalLogger::Log([&] { return referee.CheckPlayerMovePissible() ? "Can move" : "Can't move"; });
  View().RollDiceResult(data.playerId, referee.CurrentPlayerDiceRolls(), data.isReroll, DoneAction());
}

template <>
void WaitForPlayerMoveCommand::Execute() {
  View().WaitForPlayerMove(
      data.playerId, data.moveablePieces, DoneAction(),
      AnswerAction([](LudoGameModel& game, int pieceId, int amount) { game.PieceMove(pieceId, amount); }),
      false);
}

// What follows is queued before the view shows the move, and starts when it has shown it.
template <>
void PlayerMoveCommand::Execute() {
  LudoGameProcessor& referee = gameModel.gameProcessor;
  const Piece& piece = referee.GetPlayer(data.playerId).Pieces[data.pieceId];
  // Passed 0 is a piece still in base, which needs a 6 to leave: with a 5 the move ends here.
  // Finish is called directly, because no view call is made that could do it.
  if (piece.Passed == 0 && data.moveAmount < 6) {
    GlobalLogger::Log("<color=red>MOVE CANCEL BECAUSE OF -1 Positon and less than 6 move amount </color>");
    return Finish();
  }
  if (!referee.CanMove(piece, data.moveAmount)) {
    GlobalLogger::Log("<color=red>MOVE CANCEL BECAUSE OF AMOUNT </color>");
    return Finish();
  }
  referee.PieceMove(data.pieceId, data.moveAmount);
  // Copied after the move and before its consequences, so the view gets the progress that this
  // move itself reached.
  const int passed = piece.Passed;
  if (referee.HasPlayerWon(data.playerId))
    gameModel.FinishGame(referee.GetPlayerRanking(), data.playerId, false);
  else
    referee.CheckSquareAction(data.pieceId);
  View().PlayerMoveResult(data.playerId, data.pieceId, data.moveAmount, passed, data.squareAction,
                          DoneAction());
}

template <>
void PieceCaptureCommand::Execute() {
  // The capture earns one more roll, and the flag restarts the count of sixes.
  gameModel.gameProcessor.AddCurrentPlayerRolls(1, true);
  const Piece& captured = gameModel.gameProcessor.CaptureWithPiece(data.pieceId);
  View().PieceCaptured(captured.PlayerId, captured.PieceId, data.playerId, data.pieceId, DoneAction());
}

// Never finishes: nothing comes after it.
template <>
void FinishGameCommand::Execute() {
  // The view is given the first player of the ranking, so the ranking must not be empty.
  View().FinishGame(data.playerRanking.first().playerId, {}, data.matchCanceled, 0);
  GlobalLogger::Log("<color=green>GAME FINISHED</color>");
}
