#pragma once

#include <QList>
#include <QPointF>

#include "match/BoardPlayerPlaceId.h"

enum class PiecePosState { InBase = 0, InTrack = 1, InFinal = 2 };  // the home square belongs to the column

struct BoardConstantData {
  static constexpr int BoardSize = 52;  // squares of the track
};

struct PieceConstantData {
  static constexpr double inBase_Scale = 1;
  static constexpr double inSquare_Scale = 0.75;
};

// Where a piece stands. The board has 15 x 15 squares, (column, row) from the top left. A piece's progress
// counts its steps: 0 in base, 1 on its start square, 52 to 57 in its column, 57 home.
namespace BoardGeometry {

constexpr int homeProgress = 57;

constexpr int StartPosIndex(BoardPlayerPlaceId placeId) {
  return 13 * int(placeId);
}
PiecePosState PosState(int passed);
int TrackIndex(BoardPlayerPlaceId placeId, int passed);  // -1 off the track

QPointF BaseSlot(BoardPlayerPlaceId placeId, int pieceID);
QPointF TrackSquare(int index);
QPointF FinalSquare(BoardPlayerPlaceId placeId, int step);  // 0 to 5, the last is home

// Where no piece is captured. It depends on the players' number, as their start squares do.
const QList<int>& SafeSquares(int playerNumber);

}  // namespace BoardGeometry
