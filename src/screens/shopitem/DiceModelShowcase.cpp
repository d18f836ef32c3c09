#include "screens/shopitem/DiceModelShowcase.h"

#include <QtMath>

#include "platform/GameClock.h"
#include "services/assets/CosmeticAssets.h"

namespace {

constexpr double growTime = 0.5, shrinkTime = 0.15;
constexpr double firstReturn = 0.5, laterReturn = 0.8;
constexpr double idleTime = 3;  // of a full turn, and of the float's way up or down
constexpr double frameTime = 1 / 60.0;
constexpr double degreesPerPixel = 15 * frameTime;
constexpr double angularDamping = 3;
constexpr float rest = 0.05F;       // what spins more slowly lies still
constexpr double flickTime = 0.05;  // a finger that rested longer lets the die go without a flick

constexpr QVector3D up(0, 1, 0), right(1, 0, 0);

// Degrees count clockwise, seen from the axis's tip.
QQuaternion About(const QVector3D& axis, double degrees) {
  return QQuaternion::fromAxisAndAngle(axis, float(-degrees));
}

QQuaternion NormalRotation() {
  return QQuaternion::fromEulerAngles(0, 0, 45);
}

}  // namespace

void DiceModelShowcase::Setup(const DiceCosmeticAsset& dice) {
  faces = dice.GetTemplate();
  rotation = NormalRotation();
  rotateDelay = firstReturn;
  way = {};
  Grow(1, growTime);
  FollowFrames();
}

void DiceModelShowcase::Close() {
  Grow(0, shrinkTime);
}

void DiceModelShowcase::Grow(double to, double seconds) {
  Clock().Cancel(&growing);
  Clock().Tween(&growing, seconds, QEasingCurve::OutQuad,
                [=, this, from = scale.value()](double progress) { scale = from + (to - from) * progress; });
}

void DiceModelShowcase::OnPointerDown(QPointF place) {
  isHolding = true;
  lastPlace = place;
  lastTurn = {};
}

void DiceModelShowcase::OnPointerMove(QPointF place) {
  way += place - std::exchange(lastPlace, place);
}

void DiceModelShowcase::OnPointerUp() {
  if (std::exchange(isHolding, false) && stillFor < flickTime) angularVelocity = 2 * lastTurn;
}

void DiceModelShowcase::FollowFrames() {
  Clock().NextFrame(this, [this, last = Clock().Now()] {
    Step(Clock().Now() - last);
    FollowFrames();
  });
}

void DiceModelShowcase::Step(double seconds) {
  Spin(seconds);
  if (isHolding)
    FollowFinger(std::exchange(way, {}), seconds);
  else if (!isTouched && angularVelocity.isNull())
    RotateDice();
}

void DiceModelShowcase::Spin(double seconds) {
  if (angularVelocity.isNull()) return;
  Turn(angularVelocity, qRadiansToDegrees(double(angularVelocity.length())) * seconds);
  angularVelocity *= float(std::max(0.0, 1 - angularDamping * seconds));
  if (angularVelocity.length() < rest) angularVelocity = {};
}

void DiceModelShowcase::Turn(const QVector3D& axis, double degrees) {
  rotation = (About(axis, degrees) * rotation.value()).normalized();
}

// The die turns as far as the finger moves, however long the frame took.
void DiceModelShowcase::FollowFinger(QPointF moved, double seconds) {
  Clock().Cancel(&idling);
  isRotateDiceCalled = false;
  rotateDelay = laterReturn;
  stillFor = moved.isNull() ? stillFor + seconds : 0;
  angularVelocity = {};
  if (moved.isNull()) return;
  const double aboutUp = -moved.x() * degreesPerPixel, aboutRight = -moved.y() * degreesPerPixel;
  Turn(up, aboutUp);
  Turn(right, aboutRight);
  const double pace = frameTime / std::max(seconds, frameTime / 4);
  angularVelocity = lastTurn = QVector3D(float(aboutRight * pace), float(aboutUp * pace), 0);
}

void DiceModelShowcase::RotateDice() {
  if (std::exchange(isRotateDiceCalled, true)) return;
  const auto turnBack = [this, from = rotation.value()](double progress) {
    rotation = QQuaternion::slerp(from, NormalRotation(), float(progress));
  };
  Clock().Tween(&idling, rotateDelay, QEasingCurve::InOutQuad, turnBack, [this] {
    TurnOnce();
    Float(1);
  });
}

void DiceModelShowcase::TurnOnce() {
  const auto turn = [this](double progress) { rotation = About(up, 360 * progress) * NormalRotation(); };
  Clock().Tween(&idling, idleTime, QEasingCurve::Linear, turn, [this] { TurnOnce(); });
}

void DiceModelShowcase::Float(double to) {
  const auto move = [=, this, from = lift.value()](double progress) { lift = from + (to - from) * progress; };
  Clock().Tween(&idling, idleTime, QEasingCurve::InOutSine, move, [=, this] { Float(1 - to); });
}
