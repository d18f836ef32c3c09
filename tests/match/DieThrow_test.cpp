/*
 * Checks the pose that ThrowAt gives a die for a progress from 0 to 1. LyingOn supplies the two
 * resting rotations, and SideOnTop turns a rotation back into a side number so that start, landing
 * and end can be compared.
 */
#include "match/dice/DieThrow.h"

#include <gtest/gtest.h>

namespace {

// The side whose outward direction, in the die's own picture, points most upwards.
int SideOnTop(const QQuaternion& rotation) {
  // Index 0 is a filler, so a side number is its own index; opposite sides, such as 2 and 5, add
  // up to 7.
  const QVector3D sides[] = {{}, {0, 1, 0}, {0, 0, 1}, {1, 0, 0}, {-1, 0, 0}, {0, 0, -1}, {0, -1, 0}};
  int top = 1;
  for (int side = 2; side <= 6; ++side)
    if (rotation.rotatedVector(sides[side]).y() > rotation.rotatedVector(sides[top]).y()) top = side;
  return top;
}

}  // namespace

TEST(DieThrow, LeavesOneSideAndLandsFlatOnAnyOther) {
  for (int from = 1; from <= 6; ++from)
    for (int to = 1; to <= 6; ++to) {
      const QQuaternion start = LyingOn(from, 20);
      const QQuaternion end = LyingOn(to, 45);
      EXPECT_EQ(SideOnTop(ThrowAt(0, start, end, 1).rotation), from);
      EXPECT_EQ(SideOnTop(ThrowAt(0.83, start, end, 1).rotation), to);  // and only slides on from there
      EXPECT_EQ(ThrowAt(1, start, end, 1).rotation, end);
      EXPECT_EQ(ThrowAt(1, start, end, 1).position, QVector3D());
    }
}

TEST(DieThrow, MovesWithoutAJump) {
  const QQuaternion start = LyingOn(6, 20);
  const QQuaternion end = LyingOn(3, 45);
  DiePose last = ThrowAt(0, start, end, 2);
  for (double progress = 0.001; progress <= 1; progress += 0.001) {
    const DiePose pose = ThrowAt(progress, start, end, 2);
    EXPECT_LT((pose.position - last.position).length(), 5) << progress;
    // A quaternion and its negative are the same rotation, hence the absolute value; 0.999 allows
    // about 5 degrees a step.
    EXPECT_GT(std::abs(QQuaternion::dotProduct(pose.rotation, last.rotation)), 0.999) << progress;
    last = pose;
  }
}
