#include "engine/LudoGameModel.h"

#include "engine/OfflineLudoPort.h"
#include "platform/GlobalLogger.h"

LudoGameModel::LudoGameModel(int playerNumber)
    : gameProcessor(*this, playerNumber), commandPort(std::make_unique<OfflineLudoPort>(*this)) {}

void LudoGameModel::RollCheck() {
  if (!gameProcessor.ValidateReRoll()) return gameProcessor.CheckCurrentPlayerPieceMoveData();
  GlobalLogger::Log("<color=yellow>CAN ROLL</color>");
  commandPort->WaitForRollDice();
}

void LudoGameModel::CloseConnection() {
  commandManager->Close();
  ludoGameViewPort = nullptr;
}
