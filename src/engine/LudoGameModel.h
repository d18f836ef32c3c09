#pragma once

#include <memory>

#include "engine/CommandManager.h"
#include "engine/ICommandPort.h"
#include "engine/ILudoGameViewPort.h"
#include "engine/LudoGameProcessor.h"

// One offline game. The referee, the commands and the view carry it on through here. The callbacks that the
// view gets keep it alive, so it is made with std::make_shared.
class LudoGameModel : public std::enable_shared_from_this<LudoGameModel> {
 public:
  explicit LudoGameModel(int playerNumber);  // 2 or 4
  ~LudoGameModel() { CloseConnection(); }

  void StartGame() { commandPort->StartGame(); }
  void SelectPlayerTurn() { commandPort->SelectPlayerTurn(); }
  void RollCheck();  // the player rolls while he may, then moves
  void RollDice() { commandPort->RollDice(); }
  void WaitForPlayerMove(const MoveOptions& moves) { commandPort->WaitForPlayerMove(moves); }
  void PieceMove(int pieceId, int moveAmount) { commandPort->PlayerMove(pieceId, moveAmount); }
  void PieceCapture(int movingPieceId) { commandPort->PieceCapture(movingPieceId); }
  void FinishGame(const PlayerRanking& ranking, PlayerGameID winner, bool matchCanceled) {
    commandPort->FinishGame(ranking, winner, matchCanceled);
  }
  void CloseConnection();  // the view goes: nothing more happens in this game

  const std::shared_ptr<CommandManager> commandManager = std::make_shared<CommandManager>();
  const ::MatchConfig MatchConfig;
  LudoGameProcessor gameProcessor;
  std::unique_ptr<ICommandPort> commandPort;
  ILudoGameViewPort* ludoGameViewPort = nullptr;
  PlayerGameID selfId = PlayerGameID::Player_Zero;  // who owns the device
};
