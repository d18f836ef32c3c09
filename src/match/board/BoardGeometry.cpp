#include "match/board/BoardGeometry.h"

namespace {

// A quarter turn clockwise for each place that follows DownLeft.
QPointF Turned(QPointF square, int quarters) {
  for (; quarters > 0; --quarters) square = {14 - square.y(), square.x()};
  return square;
}

// The first quarter of the track: up from DownLeft's start square, out to the left edge, round its corner.
QPointF FirstQuarter(int index) {
  if (index <= 4) return QPointF(6, 13 - index);
  if (index <= 10) return QPointF(10 - index, 8);
  return QPointF(0, 18 - index);
}

}  // namespace

namespace BoardGeometry {

PiecePosState PosState(int passed) {
  if (passed <= 0) return PiecePosState::InBase;
  return passed < BoardConstantData::BoardSize ? PiecePosState::InTrack : PiecePosState::InFinal;
}

int TrackIndex(BoardPlayerPlaceId placeId, int passed) {
  if (PosState(passed) != PiecePosState::InTrack) return -1;
  return (passed + StartPosIndex(placeId) - 1) % BoardConstantData::BoardSize;
}

QPointF BaseSlot(BoardPlayerPlaceId placeId, int pieceID) {
  const QPointF house = Turned({2.5, 11.5}, int(placeId));
  return house + QPointF(pieceID % 2 ? 1 : -1, pieceID / 2 ? 1 : -1);
}

QPointF TrackSquare(int index) {
  return Turned(FirstQuarter(index % 13), index / 13);
}

QPointF FinalSquare(BoardPlayerPlaceId placeId, int step) {
  return Turned(QPointF(7, 13 - step), int(placeId));
}

const QList<int>& SafeSquares(int playerNumber) {
  static const QList<int> twoPlayerSafeSquare{0, 8, 21, 26, 34, 47};
  static const QList<int> fourPlayerSafeSquare{0, 8, 13, 21, 26, 34, 39, 47};
  static const QList<int> none;
  return playerNumber == 2 ? twoPlayerSafeSquare : playerNumber == 4 ? fourPlayerSafeSquare : none;
}

}  // namespace BoardGeometry
