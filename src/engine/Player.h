#pragma once

#include <array>

#include "engine/Piece.h"

struct Player {
  static constexpr int PIECES = 4;

  Player(PlayerGameID id, int startPosition)
      : Id(id), StartPosition(startPosition), Pieces{{{id, 0}, {id, 1}, {id, 2}, {id, 3}}} {}

  PlayerGameID Id;
  int StartPosition;  // a track square
  int PiecesFinished = 0;
  std::array<Piece, PIECES> Pieces;
};
