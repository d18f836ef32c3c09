#pragma once

#include <QtQml/qqmlregistration.h>

#include "match/dice/DieThrow.h"
#include "platform/ViewValue.h"

// The die that all players throw. It lies still on its last value, or it flies.
class Die : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the dice presenter")

 public:
  VIEW(QQuaternion, rotation){LyingOn(6, 32)};
  VIEW(QVector3D, position);

  void Lie(int value) { rotation = LyingOn(value, 32); }
  void Throw(int value, double seconds);  // it lies still on that value when the time is over

 private:
  int throws = 0;
};
