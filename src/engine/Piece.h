#pragma once

#include "engine/MatchEnums.h"

struct Piece {
  PlayerGameID PlayerId;
  int PieceId;
  int Position = -1;          // the track square, or 0 to 5 in the final column; -1 in base
  int Passed = 0;             // progress: 0 in base, 1 on the start square, 52 to 57 in the final column
  bool OnHomeColumn = false;  // in the final column
};
