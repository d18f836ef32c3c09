/*
 * Checks the mapping from a player's place and the steps a piece has passed to squares on the
 * grid. Steps from 1 lead round the shared track, which each place enters at its own start, and
 * from 52 into the place's own column, with home at 57.
 */
#include "match/board/BoardGeometry.h"

#include <gmock/gmock.h>

#include <QLineF>

using enum BoardPlayerPlaceId;

namespace {

QPointF PlaceOf(BoardPlayerPlaceId place, int passed) {
  // The column counts from 0, so 52 steps give its square 0 and 57 give 5.
  if (BoardGeometry::PosState(passed) == PiecePosState::InFinal)
    return BoardGeometry::FinalSquare(place, passed - 52);
  return BoardGeometry::TrackSquare(BoardGeometry::TrackIndex(place, passed));
}

}  // namespace

TEST(BoardGeometryTest, EveryPlaceWalksRoundTheBoardAndHome) {
  // Both lists are indexed by the number of the place, so their order must match the enum.
  const QPointF starts[] = {{6, 13}, {1, 6}, {8, 1}, {13, 8}};
  const QPointF homes[] = {{7, 8}, {6, 7}, {7, 6}, {8, 7}};
  for (const BoardPlayerPlaceId place : {DownLeft, UpLeft, UpRight, DownRight}) {
    EXPECT_EQ(PlaceOf(place, 1), starts[int(place)]);
    EXPECT_EQ(PlaceOf(place, 57), homes[int(place)]);
    // A step to a neighbour is 1 long, or about 1.41 across a corner. Skipping a square would make
    // it at least 2.
    for (int passed = 1; passed < 57; ++passed)
      EXPECT_LT(QLineF(PlaceOf(place, passed), PlaceOf(place, passed + 1)).length(), 1.5) << passed;
  }
}

TEST(BoardGeometryTest, ProgressWrapsRoundTheTrack) {
  // UpRight starts on square 26, so 30 steps give 26 + 29 = 55, which wraps to 3 on a track of 52.
  EXPECT_EQ(BoardGeometry::TrackIndex(UpRight, 30), 3);
  EXPECT_EQ(BoardGeometry::TrackIndex(DownLeft, 51), 50);
  // The 52nd step lies in the column, and -1 says that it has no square on the track.
  EXPECT_EQ(BoardGeometry::TrackIndex(DownLeft, 52), -1);
}

TEST(BoardGeometryTest, OnlyStartSquaresInUseAreSafe) {
  // Square 13 is the start of UpLeft, a place that isn't used by two players.
  EXPECT_FALSE(BoardGeometry::SafeSquares(2).contains(13));
  EXPECT_TRUE(BoardGeometry::SafeSquares(4).contains(13));
  EXPECT_TRUE(BoardGeometry::SafeSquares(3).isEmpty());
}
