#include "match/dice/Die.h"

#include "platform/GameClock.h"

void Die::Throw(int value, double seconds) {
  GameClock::Instance().Cancel(this);
  ++throws;
  const QQuaternion start = rotation;
  const QQuaternion end =
      LyingOn(value, 32 + 14 * std::sin(float(throws) * 2.4F));  // no two throws are alike
  const float heading = float(throws) * 2.4F;
  GameClock::Instance().Tween(this, seconds, QEasingCurve::Linear, [=, this](double progress) {
    const DiePose pose = ThrowAt(progress, start, end, heading);
    rotation = pose.rotation;
    position = pose.position;
  });
}
