#pragma once

#include "engine/OfflineCommand.h"

struct StartGameCommandData : CommandData {
  static constexpr auto name = "StartGame";
  static void Fields(auto&& field) { CommandData::Fields(field); }
};

struct SelectPlayerTurnCommandData : CommandData {
  static constexpr auto name = "SelectPlayerTurn";
  PlayerGameID playerId;

  static void Fields(auto&& field) {
    CommandData::Fields(field);
    field("playerId", &SelectPlayerTurnCommandData::playerId);
  }
};

struct WaitForRollDiceCommandData : CommandData {
  static constexpr auto name = "WaitForRollDice";
  PlayerGameID playerId;
  bool threeSix = false;

  static void Fields(auto&& field) {
    CommandData::Fields(field);
    field("playerId", &WaitForRollDiceCommandData::playerId);
    field("threeSix", &WaitForRollDiceCommandData::threeSix);
  }
};

struct RollDiceCommandData : CommandData {
  static constexpr auto name = "RollDice";
  PlayerGameID playerId;
  int diceValue;
  bool isReroll = false;  // takes the place of the last roll

  static void Fields(auto&& field) {
    CommandData::Fields(field);
    field("playerId", &RollDiceCommandData::playerId);
    field("diceValue", &RollDiceCommandData::diceValue);
    field("isReroll", &RollDiceCommandData::isReroll);
  }
};

struct WaitForPlayerMoveCommandData : CommandData {
  static constexpr auto name = "WaitForPlayerMove";
  PlayerGameID playerId;
  MoveOptions moveablePieces;

  static void Fields(auto&& field) {
    CommandData::Fields(field);
    field("playerId", &WaitForPlayerMoveCommandData::playerId);
    field("moveablePieces", &WaitForPlayerMoveCommandData::moveablePieces);
  }
};

struct PlayerMoveCommandData : CommandData {
  static constexpr auto name = "PlayerMove";
  PlayerGameID playerId;
  int pieceId;
  int moveAmount;
  int squareAction = 0;

  static void Fields(auto&& field) {
    CommandData::Fields(field);
    field("playerId", &PlayerMoveCommandData::playerId);
    field("pieceId", &PlayerMoveCommandData::pieceId);
    field("moveAmount", &PlayerMoveCommandData::moveAmount);
    field("squareAction", &PlayerMoveCommandData::squareAction);
  }
};

struct PieceCaptureCommandData : CommandData {
  static constexpr auto name = "CapturePiece";
  PlayerGameID playerId;  // who captures, and with which piece
  int pieceId;

  static void Fields(auto&& field) {
    CommandData::Fields(field);
    field("playerId", &PieceCaptureCommandData::playerId);
    field("pieceId", &PieceCaptureCommandData::pieceId);
  }
};

struct FinishGameCommandData : CommandData {
  static constexpr auto name = "FinishGame";
  PlayerRanking playerRanking;
  bool matchCanceled = false;

  static void Fields(auto&& field) {
    CommandData::Fields(field);
    field("playerRanking", &FinishGameCommandData::playerRanking);
    field("matchCanceled", &FinishGameCommandData::matchCanceled);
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
