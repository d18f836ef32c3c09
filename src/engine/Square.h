#pragma once

#include <QList>

#include "engine/Piece.h"

// A square and the pieces on it, in the order in which they came.
class Square {
 public:
  virtual ~Square() = default;

  void PieceEnter(Piece& piece) { pieces.append(&piece); }
  void PieceExit(Piece& piece) { pieces.removeOne(&piece); }

  virtual bool CheckCaptureBy(const Piece&) const { return false; }
  // Whose pieces block the way; the current player himself when it is free.
  virtual PlayerGameID CheckPathBlocked(PlayerGameID currentPlayer) const { return currentPlayer; }
  virtual Piece* PieceCaptureWith(const Piece&) { return nullptr; }

 protected:
  Square() = default;
  QList<Piece*> pieces;
};

// Start and star squares: any pieces share them.
class SafeSquare : public Square {};

// Two pieces of one player block it for the others; a single one can be captured.
class NormalSquare : public Square {
 public:
  bool CheckCaptureBy(const Piece& piece) const override;
  PlayerGameID CheckPathBlocked(PlayerGameID currentPlayer) const override;
  Piece* PieceCaptureWith(const Piece& piece) override;
};
