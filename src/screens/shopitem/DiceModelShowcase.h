#pragma once

#include <QtQml/qqmlregistration.h>

#include <QPointF>
#include <QQuaternion>
#include <QUrl>
#include <QVector3D>

#include "platform/ViewValue.h"

struct DiceCosmeticAsset;

// A die to be turned with a finger. Let go in motion it spins on; left alone it turns back to its pose, and
// floats and turns there.
class DiceModelShowcase : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a popup")

 public:
  VIEW(QUrl, faces);
  VIEW(QQuaternion, rotation);
  VIEW(double, lift){0};         // how high it floats, up to 1
  VIEW(double, scale){0};        // of the die and the light behind it
  VIEW(bool, isTouched){false};  // a finger is somewhere on the screen

  void Setup(const DiceCosmeticAsset& dice);
  void Close();

  Q_INVOKABLE void OnPointerDown(QPointF place);
  Q_INVOKABLE void OnPointerMove(QPointF place);
  Q_INVOKABLE void OnPointerUp();

 private:
  void FollowFrames();
  void Step(double seconds);
  void Spin(double seconds);
  void FollowFinger(QPointF moved, double seconds);
  void Turn(const QVector3D& axis, double degrees);
  void RotateDice();
  void TurnOnce();
  void Float(double to);
  void Grow(double to, double seconds);

  QVector3D angularVelocity;  // radians a second
  QVector3D lastTurn;         // by the finger, as such a velocity
  QPointF lastPlace;          // of the finger
  QPointF way;                // that it went since the last frame
  double stillFor = 0;        // seconds since it moved
  double rotateDelay = 0;     // the time that the way back to the pose takes
  bool isHolding = false;
  bool isRotateDiceCalled = false;  // since the last touch
  QObject idling;                   // owns the movements that a touch ends
  QObject growing;
};
