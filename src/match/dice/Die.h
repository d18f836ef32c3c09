#pragma once

#include <QtQml/qqmlregistration.h>

#include <QQuaternion>
#include <QVector3D>

#include "platform/ViewValue.h"

// The die that all players throw. It lies still on the last value, or is in the air.
class Die : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("made by the dice presenter")

 public:
  VIEW(QQuaternion, rotation);
  VIEW(QVector3D, position);

  Die();
  void Throw(int value, double seconds);  // lies still on that value when the time is over

 private:
  int side = 6;  // the one that lies up
};
