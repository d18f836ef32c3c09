#pragma once

#include <QtQml/qqmlregistration.h>

#include <QObject>
#include <functional>

#include "platform/ViewValue.h"

// The wheel's board. It gathers speed, turns in loops, and runs out evenly on the slot that it is told. The
// template only follows its rotation.
class WheelBoard : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the lucky wheel")

 public:
  VIEW(double, rotation){0};
  VIEW(double, slotAngle){45};
  VIEW(bool, looping){false};
  VIEW(bool, landed){false};  // it rests on what was won
  VIEW(int, index){0};        // the slot

  std::function<void()> loopFinished;

  void Spin();
  void PlayFinish(int slot);
  void FinishDone();  // nothing was won
  void Pause();
  void End();  // the panel goes, and its sound with it

 private:
  void Loop();
  void LoopFinished();
  void RunOut(double degrees, std::function<void()> done = {});
  void TurnTo(double degrees, double seconds, const QEasingCurve& curve, std::function<void()> done);
};
