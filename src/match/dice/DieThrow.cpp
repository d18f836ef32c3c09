#include "match/dice/DieThrow.h"

#include <array>
#include <cmath>

namespace {

constexpr float half = 50;
constexpr float roundness = 15;  // of the edges

// Where the die touches the floor, how far it still has to turn there, and how high it hops from there. The
// touches follow the knocks of the recorded throws; after the last one the die only slides to rest.
struct Touch {
  double at;
  float turnLeft;
  float hop;
};
constexpr std::array touches{Touch{0, 720, 95},    Touch{0.235, 450, 45}, Touch{0.37, 310, 28},
                             Touch{0.48, 210, 18}, Touch{0.575, 140, 10}, Touch{0.65, 84, 0},
                             Touch{0.82, 0, 0},    Touch{1, 0, 0}};
constexpr float slide = 40;  // degrees
constexpr float reach = 20;  // how far from the middle the first hop leads

// How far the lowest point of the turned die lies below its middle.
float HeightOf(const QQuaternion& rotation) {
  const QMatrix3x3 turn = rotation.toRotationMatrix();
  const float spread = std::abs(turn(1, 0)) + std::abs(turn(1, 1)) + std::abs(turn(1, 2));
  return (half - roundness) * spread + roundness;
}

}  // namespace

QQuaternion LyingOn(int side, float yaw) {
  static const std::array<QVector3D, 7> upright{QVector3D(), {0, 0, 0},  {-90, 0, 0}, {0, 0, 90},
                                                {0, 0, -90}, {90, 0, 0}, {180, 0, 0}};
  return QQuaternion::fromAxisAndAngle(0, 1, 0, yaw) * QQuaternion::fromEulerAngles(upright.at(side));
}

DiePose ThrowAt(double progress, const QQuaternion& start, const QQuaternion& end, float heading) {
  if (progress >= 1) return {end, {}};
  size_t hop = 0;
  while (touches[hop + 1].at <= progress) ++hop;
  const Touch& from = touches[hop];
  const Touch& to = touches[hop + 1];
  const float part = float((progress - from.at) / (to.at - from.at));
  const bool tips = from.hop == 0;  // over its last edge: slowly, then all at once
  const float turnLeft = from.turnLeft + (to.turnLeft - from.turnLeft) * (tips ? part * part : part);
  const float landed = hop == 0 ? part : 1;  // during the first hop it leaves one pose for the other
  const float rest = float(1 - progress);

  const QVector3D forward(std::cos(heading), 0, std::sin(heading));
  const QQuaternion tumble = QQuaternion::fromAxisAndAngle(forward.z(), 0, -forward.x(), -turnLeft);
  const QQuaternion turn = QQuaternion::fromAxisAndAngle(0, 1, 0, slide * landed * rest * rest);
  const QQuaternion rotation = turn * tumble * QQuaternion::slerp(start, end, landed);

  QVector3D position = forward * reach * landed * rest;
  position.setY(4 * from.hop * part * (1 - part) + HeightOf(rotation) - half);
  return {rotation, position};
}
