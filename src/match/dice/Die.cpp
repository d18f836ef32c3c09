/*
 * Flies the die from its present rotation to the asked face, as a tween that a new throw cancels.
 */
#include "match/dice/Die.h"

#include "platform/GameClock.h"

void Die::Throw(int value, double seconds) {
  Clock().Cancel(this);
  ++throws;
  const QQuaternion start = rotation;
  // The first throw gives about 0.68, hence a yaw near 41.5 degrees and a heading near 2.48
  // radians.
  const float chance = std::sin(float(throws) * 2.4F);  // no two throws are alike
  const QQuaternion end = LyingOn(value, 32 + 14 * chance);
  const float heading = 1.6F + 1.3F * chance;  // towards the player
  Clock().Tween(this, seconds, QEasingCurve::Linear, [=, this](double progress) {
    const DiePose pose = ThrowAt(progress, start, end, heading);
    rotation = pose.rotation;
    position = pose.position;
  });
}
