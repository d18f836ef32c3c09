#pragma once

#include <QQuaternion>
#include <QVector3D>

// How the die lies or flies: an ivory cube, 100 wide, over a floor that it never sinks into.
struct DiePose {
  QQuaternion rotation;
  QVector3D position;
};

// The turn that brings a side to the top; `yaw` turns the die on the floor, in degrees.
QQuaternion LyingOn(int side, float yaw);

// A throw in a small tray, from 0 to 1: the die leaves one resting pose, tumbles along `heading`, touches
// the floor ever more lightly, and lies still in the other.
DiePose ThrowAt(double progress, const QQuaternion& start, const QQuaternion& end, float heading);
