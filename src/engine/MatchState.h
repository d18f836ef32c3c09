#pragma once

#include "engine/MatchEnums.h"
#include "model/UserSmallData.h"
#include "platform/Guarded.h"
#include "platform/JsonRecord.h"

// A match as the realtime server describes it: at its start, on a rejoin, and turn by turn.

// One of a player's pieces. Its position counts every step: -1 in base, 0 on its start square.
struct MatchPiece {
  int PlayerNumber = 0;
  int PieceID = 0;
  int Position = 0;

  static void Fields(auto&& field) {
    field("player_number", &MatchPiece::PlayerNumber);
    field("piece_id", &MatchPiece::PieceID);
    field("position", &MatchPiece::Position);
  }
};

// A player's public card. It comes from his own device: an unreadable one is a plain card, and keeps nobody
// else from the match.
struct SeatCard : UserSmallData {
  using UserSmallData::operator=;
};

template <>
struct json_record::Kind<SeatCard> : json_record::Kind<UserSmallData> {
  static void Read(const JsonNode& node, SeatCard& card) {
    if (!Guarded("a player's card", [&] { Kind<UserSmallData>::Read(node, card); })) card = UserSmallData();
  }
};

struct MatchPlayer {
  int GameID = 0;
  MatchPlayerState PlayerState = MatchPlayerState::PlayerStateRegister;
  QList<MatchPiece> Pieces;
  int StartPosition = 0;
  int FinishedPieceCount = 0;
  SeatCard SmallData;
  QString UserID;
  MatchPlayerType PlayerType = MatchPlayerType::Empty;

  static void Fields(auto&& field) {
    field("player_game_id", &MatchPlayer::GameID);
    field("player_state", &MatchPlayer::PlayerState);
    field("pieces", &MatchPlayer::Pieces);
    field("start_position", &MatchPlayer::StartPosition);
    field("finished_piece_count", &MatchPlayer::FinishedPieceCount);
    field("small_data", &MatchPlayer::SmallData);
    field("user_id", &MatchPlayer::UserID);
    field("player_type", &MatchPlayer::PlayerType);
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

  static void Fields(auto&& field) {
    field("piece_id", &PieceMoveData::pieceID);
    field("dice_value", &PieceMoveData::diceValue);
    field("passed", &PieceMoveData::passed);
    field("usable", &PieceMoveData::usable);
  }
};

using MoveOptions = OrderedMap<int, QList<PieceMoveData>>;  // by piece id

struct DiceResult {
  int DiceValue = 0;
  DiceAction Action = DiceAction::Normal;

  static void Fields(auto&& field) {
    field("dice_value", &DiceResult::DiceValue);
    field("action", &DiceResult::Action);
  }
};

// Whose turn it is, and what was rolled in it so far.
struct CurrentPlayerData {
  int PlayerGameId = 0;
  QList<DiceResult> RolledDices;

  static void Fields(auto&& field) {
    field("player_game_id", &CurrentPlayerData::PlayerGameId);
    field("rolled_dices", &CurrentPlayerData::RolledDices);
  }
};

struct MatchConfig {
  int playerCount = 0;
  int piecesRequiredToWinMatch = 0;
  int PieceFinishToWinCount = 4;  // the offline referee's; not on the wire

  static void Fields(auto&& field) {
    field("player_count", &MatchConfig::playerCount);
    field("pieces_required_to_win_match", &MatchConfig::piecesRequiredToWinMatch);
  }
};

// The vote on a quick match.
struct VoteData {
  MatchVoteState VotingState = MatchVoteState::VotingNotStarted;
  qint64 CurrentPhaseExpiration = 0;  // Unix seconds
  OrderedMap<PlayerGameID, VoteType> Voters;
  std::optional<VoteType> Result;
  std::optional<VoteType> LastVote;

  static void Fields(auto&& field) {
    field("voting_state", &VoteData::VotingState);
    field("current_phase_expiration", &VoteData::CurrentPhaseExpiration);
    field("voters", &VoteData::Voters);
    field("result", &VoteData::Result);
    field("last_vote", &VoteData::LastVote);
  }
};

struct GameState {
  OrderedMap<int, MatchPlayer> PlayerByGameID;
  OrderedMap<QString, MatchPlayer> PlayerByUserID;
  ::MatchConfig MatchConfig;
  ::VoteData VoteData;
  ::CurrentPlayerData CurrentPlayerData;

  const MatchPlayer* PlayerOf(const QString& userId) const {  // none who isn't in the match
    for (const auto& [seat, player] : PlayerByGameID)
      if (player.UserID == userId) return &player;
    return nullptr;
  }

  static void Fields(auto&& field) {
    field("players_by_game_id", &GameState::PlayerByGameID);
    field("players_by_user_id", &GameState::PlayerByUserID);
    field("match_config", &GameState::MatchConfig);
    field("vote_data", &GameState::VoteData);
    field("current_player", &GameState::CurrentPlayerData);
  }
};
