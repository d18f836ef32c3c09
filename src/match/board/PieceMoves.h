#pragma once

#include "match/board/BoardPieces.h"
#include "match/board/SquareMarkers.h"

// Draws decided moves: a piece leaves its base, hops along the track, turns into its column and comes home,
// or flies back to its base.
class PieceMoves : public QObject {
  Q_OBJECT

 public:
  using Action = std::function<void()>;

  PieceMoves(BoardPieces& pieces, SquareMarkers& markers) : pieces(pieces), markers(markers) {}

  QList<int> safeSquares;  // of the track

  void MovePiece(PieceView& piece, int moveNumber, int squareAction, Action moveActionDone);
  void TakePieceOutBoard(PieceView& piece, Action doneMoveAction = {});
  void PutPiece(PieceView& piece, int passed);  // at once, to restore a board

 private:
  void Hop(PieceView& piece, int hopsLeft, int squareAction);
  void FlyHome(PieceView& piece, Action doneMoveAction);
  void PlayArrival(PieceView& piece, int squareAction);
  void LeaveMarkedSquare(const PieceView& piece, int squareAction);
  void LayOut(const SquareInfo& square, double delay);
  static void EndMove(PieceView& piece);

  BoardPieces& pieces;
  SquareMarkers& markers;
};
