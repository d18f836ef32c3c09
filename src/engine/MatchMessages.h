#pragma once

#include "engine/MatchState.h"

// What the client and the realtime server tell each other during a match.

struct SeatMessage {
  ::PlayerGameID PlayerGameID = ::PlayerGameID::Player_Zero;

  static void Fields(auto&& field) { field("player_game_id", &SeatMessage::PlayerGameID); }
};

// Received

using ChangePlayerTurnMessage = SeatMessage;
using PlayerSurrenderedMessage = SeatMessage;

// The player is to roll or to move.
struct WaitMessage {
  ::PlayerGameID PlayerGameID = ::PlayerGameID::Player_Zero;
  ::RollState RollState = ::RollState::None;  // Reroll: the player may also buy a re-roll of the last value
  bool ThreeSix = false;

  static void Fields(auto&& field) {
    field("player_game_id", &WaitMessage::PlayerGameID);
    field("roll_state", &WaitMessage::RollState);
    field("three_six", &WaitMessage::ThreeSix);
  }
};

using WaitForRollDiceNormalMessage = WaitMessage;

struct WaitForMovePieceMessage : WaitMessage {
  MoveOptions PossibleMoves;

  static void Fields(auto&& field) {
    WaitMessage::Fields(field);
    field("possible_moves", &WaitForMovePieceMessage::PossibleMoves);
  }
};

struct RollDiceMessage {
  ::PlayerGameID PlayerGameID = ::PlayerGameID::Player_Zero;
  QList<DiceResult> DiceResults;  // the turn's values in order, the new one last
  bool IsReroll = false;          // the new value replaces the last one
  bool IsAutoRoll = false;        // the player's time ran out

  static void Fields(auto&& field) {
    field("player_game_id", &RollDiceMessage::PlayerGameID);
    field("dice_results", &RollDiceMessage::DiceResults);
    field("is_reroll", &RollDiceMessage::IsReroll);
    field("is_auto_roll", &RollDiceMessage::IsAutoRoll);
  }
};

struct MovePieceMessage {
  ::PlayerGameID PlayerGameID = ::PlayerGameID::Player_Zero;
  int PieceID = 0;
  int TargetPosition = 0;  // counted as in MatchPiece
  int MoveAmount = 0;
  int SquareAction = 0;     // flags
  bool IsAutoMove = false;  // the player's time ran out

  static void Fields(auto&& field) {
    field("player_game_id", &MovePieceMessage::PlayerGameID);
    field("piece_id", &MovePieceMessage::PieceID);
    field("target_position", &MovePieceMessage::TargetPosition);
    field("move_amount", &MovePieceMessage::MoveAmount);
    field("square_action", &MovePieceMessage::SquareAction);
    field("is_auto_move", &MovePieceMessage::IsAutoMove);
  }
};

struct PieceCapturedMessage {
  PlayerGameID CurrentPlayerGameID = PlayerGameID::Player_Zero;  // who captures
  PlayerGameID TargetPlayerGameID = PlayerGameID::Player_Zero;
  int CapturedPieceID = 0;
  int CapturingPieceID = 0;

  static void Fields(auto&& field) {
    field("current_player_game_id", &PieceCapturedMessage::CurrentPlayerGameID);
    field("target_player_game_id", &PieceCapturedMessage::TargetPlayerGameID);
    field("captured_piece_id", &PieceCapturedMessage::CapturedPieceID);
    field("capturing_piece_id", &PieceCapturedMessage::CapturingPieceID);
  }
};

using RerollNumbers = OrderedMap<int, int>;  // how many re-rolls each seat bought

struct MatchFinishedMessage {
  OrderedMap<int, int> PlayerRankings;  // by seat; 1 is the winner
  ::RerollNumbers RerollNumbers;

  static void Fields(auto&& field) {
    field("player_rankings", &MatchFinishedMessage::PlayerRankings);
    field("reroll_numbers", &MatchFinishedMessage::RerollNumbers);
  }
};

struct MatchCanceledMessage {
  ::RerollNumbers RerollNumbers;

  static void Fields(auto&& field) { field("reroll_numbers", &MatchCanceledMessage::RerollNumbers); }
};

// Sent

using RequestRollDiceNormalMessage = SeatMessage;
using RequestRerollNormalDiceMessage = SeatMessage;

struct RequestMovePieceMessage {
  ::PlayerGameID PlayerGameID = ::PlayerGameID::Player_Zero;
  OrderedMap<int, DiceResult> SelectedMove;  // the chosen value by its piece id

  static void Fields(auto&& field) {
    field("player_game_id", &RequestMovePieceMessage::PlayerGameID);
    field("selected_move", &RequestMovePieceMessage::SelectedMove);
  }
};

struct VoteSendMessage {
  ::PlayerGameID PlayerGameID = ::PlayerGameID::Player_Zero;
  ::VoteType VoteType = ::VoteType::Favor;  // as starting a vote says

  static void Fields(auto&& field) {
    field("player_game_id", &VoteSendMessage::PlayerGameID);
    field("vote_type", &VoteSendMessage::VoteType);
  }
};

// Both ways

struct VoiceSendMessage {
  ::PlayerGameID PlayerGameID = ::PlayerGameID::Player_Zero;
  int PhotonPlayerID = 0;  // the speaker's number in the voice room

  static void Fields(auto&& field) {
    field("player_game_id", &VoiceSendMessage::PlayerGameID);
    field("photon_player_id", &VoiceSendMessage::PhotonPlayerID);
  }
};
