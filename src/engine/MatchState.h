#pragma once

#include "engine/MatchEnums.h"
#include "model/UserSmallData.h"
#include "platform/JsonRecord.h"

// A match as the realtime server describes it: at its start, on a rejoin, and turn by turn.

// One of a player's pieces. Its position counts every step: -1 in base, 0 on its start square.
struct MatchPiece {
  int PlayerNumber = 0;
  int PieceID = 0;
  int Position = 0;

  static constexpr auto Fields() {
    return std::tuple(JsonField("player_number", &MatchPiece::PlayerNumber),
                      JsonField("piece_id", &MatchPiece::PieceID),
                      JsonField("position", &MatchPiece::Position));
  }
};

struct MatchPlayer {
  int GameID = 0;
  MatchPlayerState PlayerState = MatchPlayerState::PlayerStateRegister;
  QList<MatchPiece> Pieces;
  int StartPosition = 0;
  int FinishedPieceCount = 0;
  UserSmallData SmallData;
  QString UserID;
  MatchPlayerType PlayerType = MatchPlayerType::Empty;

  static constexpr auto Fields() {
    return std::tuple(
        JsonField("player_game_id", &MatchPlayer::GameID),
        JsonField("player_state", &MatchPlayer::PlayerState), JsonField("pieces", &MatchPlayer::Pieces),
        JsonField("start_position", &MatchPlayer::StartPosition),
        JsonField("finished_piece_count", &MatchPlayer::FinishedPieceCount),
        JsonField("small_data", &MatchPlayer::SmallData), JsonField("user_id", &MatchPlayer::UserID),
        JsonField("player_type", &MatchPlayer::PlayerType));
  }
};

// A possible move. One that is not usable is blocked: it is shown but can't be chosen.
struct PieceMoveData {
  int pieceID = 0;
  int diceValue = 0;
  int passed = 0;  // the piece's progress before the move
  bool usable = false;

  QString ToString() const {
    return QStringLiteral("[ DiceValue : %1, Passed : %2, Usable : %3 ]")
        .arg(diceValue)
        .arg(passed)
        .arg(usable ? QStringLiteral("True") : QStringLiteral("False"));
  }
  bool operator==(const PieceMoveData&) const = default;

  static constexpr auto Fields() {
    return std::tuple(
        JsonField("piece_id", &PieceMoveData::pieceID), JsonField("dice_value", &PieceMoveData::diceValue),
        JsonField("passed", &PieceMoveData::passed), JsonField("usable", &PieceMoveData::usable));
  }
};

using MoveOptions = OrderedMap<int, QList<PieceMoveData>>;  // by piece id

struct DiceResult {
  int DiceValue = 0;
  DiceAction Action = DiceAction::Normal;

  static constexpr auto Fields() {
    return std::tuple(JsonField("dice_value", &DiceResult::DiceValue),
                      JsonField("action", &DiceResult::Action));
  }
};

// Whose turn it is, and what was rolled in it so far.
struct CurrentPlayerData {
  int PlayerGameId = 0;
  QList<DiceResult> RolledDices;

  static constexpr auto Fields() {
    return std::tuple(JsonField("player_game_id", &CurrentPlayerData::PlayerGameId),
                      JsonField("rolled_dices", &CurrentPlayerData::RolledDices));
  }
};

struct MatchConfig {
  int playerCount = 0;
  int piecesRequiredToWinMatch = 0;
  int PieceFinishToWinCount = 4;  // the offline referee's; not on the wire

  static constexpr auto Fields() {
    return std::tuple(JsonField("player_count", &MatchConfig::playerCount),
                      JsonField("pieces_required_to_win_match", &MatchConfig::piecesRequiredToWinMatch));
  }
};

// The vote on a quick match.
struct VoteData {
  MatchVoteState VotingState = MatchVoteState::VotingNotStarted;
  qint64 CurrentPhaseExpiration = 0;  // Unix seconds
  OrderedMap<PlayerGameID, VoteType> Voters;
  std::optional<VoteType> Result;
  std::optional<VoteType> LastVote;

  static constexpr auto Fields() {
    return std::tuple(JsonField("voting_state", &VoteData::VotingState),
                      JsonField("current_phase_expiration", &VoteData::CurrentPhaseExpiration),
                      JsonField("voters", &VoteData::Voters), JsonField("result", &VoteData::Result),
                      JsonField("last_vote", &VoteData::LastVote));
  }
};

struct GameState {
  OrderedMap<int, MatchPlayer> PlayerByGameID;
  OrderedMap<QString, MatchPlayer> PlayerByUserID;
  ::MatchConfig MatchConfig;
  ::VoteData VoteData;
  ::CurrentPlayerData CurrentPlayerData;

  static constexpr auto Fields() {
    return std::tuple(JsonField("players_by_game_id", &GameState::PlayerByGameID),
                      JsonField("players_by_user_id", &GameState::PlayerByUserID),
                      JsonField("match_config", &GameState::MatchConfig),
                      JsonField("vote_data", &GameState::VoteData),
                      JsonField("current_player", &GameState::CurrentPlayerData));
  }
};
