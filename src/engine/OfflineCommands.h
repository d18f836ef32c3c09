#pragma once

#include "engine/OfflineCommand.h"

struct StartGameCommandData : CommandData {
  static constexpr auto name = "StartGame";
  static constexpr auto Fields() { return With(); }
};

struct SelectPlayerTurnCommandData : CommandData {
  static constexpr auto name = "SelectPlayerTurn";
  PlayerGameID playerId;

  static constexpr auto Fields() {
    return With(JsonField("playerId", &SelectPlayerTurnCommandData::playerId));
  }
};

struct WaitForRollDiceCommandData : CommandData {
  static constexpr auto name = "WaitForRollDice";
  PlayerGameID playerId;
  bool threeSix = false;

  static constexpr auto Fields() {
    return With(JsonField("playerId", &WaitForRollDiceCommandData::playerId),
                JsonField("threeSix", &WaitForRollDiceCommandData::threeSix));
  }
};

struct RollDiceCommandData : CommandData {
  static constexpr auto name = "RollDice";
  PlayerGameID playerId;
  int diceValue;
  bool isReroll = false;  // takes the place of the last roll

  static constexpr auto Fields() {
    return With(JsonField("playerId", &RollDiceCommandData::playerId),
                JsonField("diceValue", &RollDiceCommandData::diceValue),
                JsonField("isReroll", &RollDiceCommandData::isReroll));
  }
};

struct WaitForPlayerMoveCommandData : CommandData {
  static constexpr auto name = "WaitForPlayerMove";
  PlayerGameID playerId;
  MoveOptions moveablePieces;

  static constexpr auto Fields() {
    return With(JsonField("playerId", &WaitForPlayerMoveCommandData::playerId),
                JsonField("moveablePieces", &WaitForPlayerMoveCommandData::moveablePieces));
  }
};

struct PlayerMoveCommandData : CommandData {
  static constexpr auto name = "PlayerMove";
  PlayerGameID playerId;
  int pieceId;
  int moveAmount;
  int squareAction = 0;

  static constexpr auto Fields() {
    return With(JsonField("playerId", &PlayerMoveCommandData::playerId),
                JsonField("pieceId", &PlayerMoveCommandData::pieceId),
                JsonField("moveAmount", &PlayerMoveCommandData::moveAmount),
                JsonField("squareAction", &PlayerMoveCommandData::squareAction));
  }
};

struct PieceCaptureCommandData : CommandData {
  static constexpr auto name = "CapturePiece";
  PlayerGameID playerId;  // who captures, and with which piece
  int pieceId;

  static constexpr auto Fields() {
    return With(JsonField("playerId", &PieceCaptureCommandData::playerId),
                JsonField("pieceId", &PieceCaptureCommandData::pieceId));
  }
};

struct FinishGameCommandData : CommandData {
  static constexpr auto name = "FinishGame";
  PlayerRanking playerRanking;
  bool matchCanceled = false;

  static constexpr auto Fields() {
    return With(JsonField("playerRanking", &FinishGameCommandData::playerRanking),
                JsonField("matchCanceled", &FinishGameCommandData::matchCanceled));
  }
};

using StartGameCommand = OfflineCommand<StartGameCommandData>;
using SelectPlayerTurnCommand = OfflineCommand<SelectPlayerTurnCommandData>;
using WaitForRollDiceCommand = OfflineCommand<WaitForRollDiceCommandData>;
using RollDiceCommand = OfflineCommand<RollDiceCommandData>;
using WaitForPlayerMoveCommand = OfflineCommand<WaitForPlayerMoveCommandData>;
using PlayerMoveCommand = OfflineCommand<PlayerMoveCommandData>;
using PieceCaptureCommand = OfflineCommand<PieceCaptureCommandData>;
using FinishGameCommand = OfflineCommand<FinishGameCommandData>;

template <>
void StartGameCommand::Execute();
template <>
void SelectPlayerTurnCommand::Execute();
template <>
void WaitForRollDiceCommand::Execute();
template <>
void RollDiceCommand::Execute();
template <>
void WaitForPlayerMoveCommand::Execute();
template <>
void PlayerMoveCommand::Execute();
template <>
void PieceCaptureCommand::Execute();
template <>
void FinishGameCommand::Execute();
