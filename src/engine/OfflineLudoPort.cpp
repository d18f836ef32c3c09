#include "engine/OfflineLudoPort.h"

#include "engine/MatchServices.h"
#include "engine/OfflineCommands.h"

template <class Command, class... Values>
void OfflineLudoPort::Queue(void (LudoGameModel::*continuation)(), const Values&... values) {
  CommandManager& manager = *gameModel.commandManager;
  auto command = std::make_shared<Command>(gameModel, manager.GetCommandNumber(), values...);
  if (continuation)
    command->RegisterOnComplete([&game = gameModel, continuation] { (game.*continuation)(); });
  manager.AddCommand(std::move(command));
}

void OfflineLudoPort::StartGame() {
  Queue<StartGameCommand>(&LudoGameModel::SelectPlayerTurn);
}

void OfflineLudoPort::SelectPlayerTurn() {
  Queue<SelectPlayerTurnCommand>(&LudoGameModel::RollCheck, gameModel.gameProcessor.CalculateNewTurn());
}

void OfflineLudoPort::WaitForRollDice() {
  Queue<WaitForRollDiceCommand>(nullptr, gameModel.gameProcessor.CurrentPlayer());
}

void OfflineLudoPort::WaitForPlayerMove(const MoveOptions& moveablePieces) {
  Queue<WaitForPlayerMoveCommand>(nullptr, gameModel.gameProcessor.CurrentPlayer(), moveablePieces);
}

void OfflineLudoPort::RollDice() {
  Queue<RollDiceCommand>(&LudoGameModel::RollCheck, gameModel.gameProcessor.CurrentPlayer(),
                         gameModel.gameProcessor.dice.Roll());
}

void OfflineLudoPort::PlayerMove(int pieceId, int moveAmount) {
  Queue<PlayerMoveCommand>(nullptr, gameModel.gameProcessor.CurrentPlayer(), pieceId, moveAmount);
}

void OfflineLudoPort::PieceCapture(int pieceId) {
  Queue<PieceCaptureCommand>(&LudoGameModel::RollCheck, gameModel.gameProcessor.CurrentPlayer(), pieceId);
}

static void CountResult(bool won, bool ofTwo) {
  const auto counters = ServiceLocator::Find<IMatchCounters>();
  if (won)
    ofTwo ? counters->Offline_2_Win() : counters->Offline_4_Win();
  else
    ofTwo ? counters->Offline_2_Lose() : counters->Offline_4_Lose();
}

void OfflineLudoPort::FinishGame(const PlayerRanking& playerRankings, PlayerGameID winner,
                                 bool matchCanceled) {
  CountResult(winner == gameModel.selfId, playerRankings.size() == 2);
  Queue<FinishGameCommand>(nullptr, playerRankings, matchCanceled);
}
