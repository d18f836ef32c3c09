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

struct StartGameCommand : OfflineCommand<StartGameCommandData> {
  using OfflineCommand::OfflineCommand;
  void Execute() override;
};

struct SelectPlayerTurnCommand : OfflineCommand<SelectPlayerTurnCommandData> {
  using OfflineCommand::OfflineCommand;
  void Execute() override;
};

struct WaitForRollDiceCommand : OfflineCommand<WaitForRollDiceCommandData> {
  using OfflineCommand::OfflineCommand;
  void Execute() override;
};

struct RollDiceCommand : OfflineCommand<RollDiceCommandData> {
  using OfflineCommand::OfflineCommand;
  void Execute() override;
};

struct WaitForPlayerMoveCommand : OfflineCommand<WaitForPlayerMoveCommandData> {
  using OfflineCommand::OfflineCommand;
  void Execute() override;
};

struct PlayerMoveCommand : OfflineCommand<PlayerMoveCommandData> {
  using OfflineCommand::OfflineCommand;
  void Execute() override;
};

struct PieceCaptureCommand : OfflineCommand<PieceCaptureCommandData> {
  using OfflineCommand::OfflineCommand;
  void Execute() override;
};

struct FinishGameCommand : OfflineCommand<FinishGameCommandData> {
  using OfflineCommand::OfflineCommand;
  void Execute() override;
};
