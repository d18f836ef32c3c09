#pragma once

#include <array>
#include <memory>

#include "engine/Square.h"

// The track of 52 squares, and a final column for each seat.
class Board {
 public:
  static constexpr int SIZE = 52;
  static constexpr int FINALCOLUMNCOUNT = 6;

  explicit Board(int playerNumber);  // 2 or 4

  static bool IsHome(int index, int playerNumber) { return index % (SIZE / playerNumber) == 0; }
  static bool IsSafe(int index) { return index % 13 == 8; }

  // A piece knows its square, on the track or in its final column.
  void MovePieceToBoardPosition(Piece& piece) { SquareOf(piece).PieceEnter(piece); }
  void ExitPieceFromBoardPosition(Piece& piece) { SquareOf(piece).PieceExit(piece); }

  bool CheckCaptureForPiece(const Piece& piece);
  Piece& CaptureForPiece(const Piece& piece);  // sends one of the rivals found there back to base
  // Who blocks the way between two track squares, both included; the current player himself when it is free.
  PlayerGameID CheckMoreThanOnePiecesInPosition(PlayerGameID currentPlayer, int currentPosition,
                                                int newPosition) const;

  QList<int> playerHomes;  // the start squares, in playing order

 private:
  Square& SquareOf(const Piece& piece);

  std::array<std::unique_ptr<Square>, SIZE> squares;
  std::array<std::array<NormalSquare, FINALCOLUMNCOUNT>, 4> playerFinalColumns;  // by seat
};
