#include "engine/LudoGameProcessor.h"

#include <algorithm>

#include "engine/LudoGameModel.h"
#include "platform/GlobalLogger.h"

static constexpr int lastTrackProgress = 51;  // one step further lies the final column
static constexpr int finishedProgress = lastTrackProgress + Board::FINALCOLUMNCOUNT;
static constexpr int seatDistance = 13;  // between the start squares of two seats

LudoGameProcessor::LudoGameProcessor(LudoGameModel& gameModel, int playerNumber)
    : board(playerNumber), gameModel(gameModel) {
  players.reserve(playerNumber);  // the squares point to their pieces
  for (const int home : board.playerHomes) players.emplace_back(PlayerGameID(home / seatDistance), home);
}

int LudoGameProcessor::GetPlayerNumberBasedOnGamePlayerAmount(PlayerGameID seat) const {
  return players.size() == 2 ? int(seat) / 2 : int(seat);
}

PlayerGameID LudoGameProcessor::CalculateNewTurn() const {
  const size_t next = GetPlayerNumberBasedOnGamePlayerAmount(currentPlayer) + 1;
  return players[next % players.size()].Id;
}

void LudoGameProcessor::ChangeTurn(PlayerGameID seat) {
  currentPlayer = seat;
  currentPlayerMaxRolled = 0;
  currentPlayerDiceRolls.clear();
  currentPlayerRollsAvaiable = 1;
}

void LudoGameProcessor::ProcessDice(int value) {
  currentPlayerDiceRolls.append(value);
  if (value == 6)
    ++currentPlayerMaxRolled;  // and the roll it cost is earned again
  else
    --currentPlayerRollsAvaiable;
}

void LudoGameProcessor::RemoveLastDice() {
  if (currentPlayerDiceRolls.isEmpty()) return;
  if (currentPlayerDiceRolls.takeLast() == 6)
    --currentPlayerMaxRolled;
  else
    ++currentPlayerRollsAvaiable;
}

void LudoGameProcessor::AddCurrentPlayerRolls(int amount, bool resetMaxRollCounter) {
  currentPlayerRollsAvaiable += amount;
  if (resetMaxRollCounter) currentPlayerMaxRolled = 0;
}

bool LudoGameProcessor::ValidateReRoll() const {
  return currentPlayerMaxRolled != 3 && currentPlayerRollsAvaiable > 0;
}

bool LudoGameProcessor::CheckPieceMoveWithRoll(int passed, int roll) {
  if (passed == 0) return roll == 6;
  return passed + roll <= finishedProgress;
}

bool LudoGameProcessor::CanMove(const Piece& piece, int moveAmount) const {
  return currentPlayerDiceRolls.contains(moveAmount) && CheckPieceMoveWithRoll(piece.Passed, moveAmount);
}

LudoGameProcessor::NewPosition LudoGameProcessor::CalcPieceNewPos(const Piece& piece, int moveAmount) const {
  if (piece.Passed == 0) return {false, GetPlayer(piece.PlayerId).StartPosition};
  const int beyondTrack = piece.Passed + moveAmount - lastTrackProgress - 1;
  if (!piece.OnHomeColumn && beyondTrack >= 0) return {true, beyondTrack};
  return {false, (piece.Position + moveAmount) % Board::SIZE};
}

bool LudoGameProcessor::CheckPieceMoveUsablity(const Piece& piece, int roll) const {
  if (piece.Passed == 0) return roll == 6;
  if (piece.OnHomeColumn) return true;
  const auto [enteringFinal, position] = CalcPieceNewPos(piece, roll);
  const int start = GetPlayer(piece.PlayerId).StartPosition;
  const int lastSquare = enteringFinal ? (start + lastTrackProgress - 1) % Board::SIZE : position;
  return board.CheckMoreThanOnePiecesInPosition(piece.PlayerId, piece.Position, lastSquare) == piece.PlayerId;
}

// Two equal rolls give two equal options.
MoveOptions LudoGameProcessor::CurrentPlayerMoves() const {
  MoveOptions moves;
  for (const Piece& piece : GetPlayer(currentPlayer).Pieces)
    for (const int roll : currentPlayerDiceRolls)
      if (CheckPieceMoveWithRoll(piece.Passed, roll))
        moves[piece.PieceId].append({piece.PieceId, roll, piece.Passed, CheckPieceMoveUsablity(piece, roll)});
  return moves;
}

static bool AnyUsable(const MoveOptions& moves) {
  return std::any_of(moves.begin(), moves.end(), [](const auto& entry) {
    return std::any_of(entry.second.begin(), entry.second.end(), std::mem_fn(&PieceMoveData::usable));
  });
}

void LudoGameProcessor::CheckCurrentPlayerPieceMoveData() {
  const MoveOptions moves = CurrentPlayerMoves();
  if (AnyUsable(moves))
    gameModel.WaitForPlayerMove(moves);
  else
    gameModel.SelectPlayerTurn();
}

bool LudoGameProcessor::CheckPlayerMovePissible() const {
  GlobalLogger::Log([this] {
    QString line = QStringLiteral("Rolls held: %1, progress:").arg(currentPlayerDiceRolls.size());
    for (const Piece& piece : GetPlayer(currentPlayer).Pieces) line += ' ' + QString::number(piece.Passed);
    return line;
  });
  return AnyUsable(CurrentPlayerMoves());
}

void LudoGameProcessor::PieceMove(int pieceNumber, int moveAmount) {
  Player& player = GetPlayer(currentPlayer);
  Piece& piece = player.Pieces[pieceNumber];
  if (!CanMove(piece, moveAmount)) return gameModel.RollCheck();

  GlobalLogger::Log([&] { return "Progress before the move: " + QString::number(piece.Passed); });
  const auto [enteringFinal, position] = CalcPieceNewPos(piece, moveAmount);
  if (piece.Passed > 0) board.ExitPieceFromBoardPosition(piece);
  piece.Passed = piece.Passed == 0 ? 1 : piece.Passed + moveAmount;
  piece.Position = position;
  if (enteringFinal) piece.OnHomeColumn = true;
  board.MovePieceToBoardPosition(piece);

  if (piece.Passed == finishedProgress) {
    AddCurrentPlayerRolls(1, true);
    ++player.PiecesFinished;
  }
  currentPlayerDiceRolls.removeOne(moveAmount);
  GlobalLogger::Log([&] { return "Progress after the move: " + QString::number(piece.Passed); });
}

void LudoGameProcessor::CheckSquareAction(int movingPieceId) {
  const Piece& piece = GetPlayer(currentPlayer).Pieces[movingPieceId];
  if (board.CheckCaptureForPiece(piece))
    gameModel.PieceCapture(movingPieceId);
  else
    gameModel.RollCheck();
}

Piece& LudoGameProcessor::CaptureWithPiece(int pieceNumber) {
  return board.CaptureForPiece(GetPlayer(currentPlayer).Pieces[pieceNumber]);
}

bool LudoGameProcessor::HasPlayerWon(PlayerGameID seat) const {
  return GetPlayer(seat).PiecesFinished == gameModel.MatchConfig.PieceFinishToWinCount;
}

PlayerRanking LudoGameProcessor::GetPlayerRanking() const {
  std::vector<std::pair<int, PlayerGameID>> scores;
  for (const Player& player : players) {
    int score = player.PiecesFinished * 500;
    for (const Piece& piece : player.Pieces) score += piece.Passed;
    scores.emplace_back(score, player.Id);
  }
  std::sort(scores.rbegin(), scores.rend());  // among equals the higher seat is first

  PlayerRanking ranking;
  for (const auto& [score, seat] : scores) ranking.append({seat, int(ranking.size()) + 1});
  return ranking;
}
