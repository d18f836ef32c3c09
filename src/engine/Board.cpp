#include "engine/Board.h"

#include <stdexcept>

#include "platform/GlobalLogger.h"

Board::Board(int playerNumber) {
  if (playerNumber != 2 && playerNumber != 4)
    throw std::invalid_argument("a game of " + std::to_string(playerNumber) + " players is not implemented");
  for (int position = 0; position < SIZE; ++position) {
    const bool isHome = IsHome(position, playerNumber);
    if (isHome) {
      GlobalLogger::Log([&] { return "we have players:" + QString::number(playerHomes.size()); });
      playerHomes.append(position);
    }
    if (isHome || IsSafe(position))
      squares[position] = std::make_unique<SafeSquare>();
    else
      squares[position] = std::make_unique<NormalSquare>();
  }
}

Square& Board::SquareOf(const Piece& piece) {
  if (piece.OnHomeColumn) return playerFinalColumns[int(piece.PlayerId)][piece.Position];
  return *squares[piece.Position];
}

bool Board::CheckCaptureForPiece(const Piece& piece) {
  GlobalLogger::Log([&] { return "Check capture on square " + QString::number(piece.Position); });
  return SquareOf(piece).CheckCaptureBy(piece);
}

Piece& Board::CaptureForPiece(const Piece& piece) {
  GlobalLogger::Log([&] { return "Capture on square " + QString::number(piece.Position); });
  Piece& captured = *SquareOf(piece).PieceCaptureWith(piece);
  captured.Position = -1;
  captured.Passed = 0;
  return captured;
}

PlayerGameID Board::CheckMoreThanOnePiecesInPosition(PlayerGameID currentPlayer, int currentPosition,
                                                     int newPosition) const {
  PlayerGameID result = currentPlayer;
  for (int position = currentPosition;; position = (position + 1) % SIZE) {
    const PlayerGameID blocker = squares[position]->CheckPathBlocked(currentPlayer);
    if (blocker != currentPlayer) result = blocker;
    if (position == newPosition) return result;
  }
}
