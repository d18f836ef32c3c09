#include "match/dice/Die.h"

#include "platform/GameClock.h"

Die::Die() {}

void Die::Throw(int value, double seconds) {
  GameClock::Instance().Tween(
      this, seconds, QEasingCurve::Linear, [this](double) {}, [this, value] { side = value; });
}
