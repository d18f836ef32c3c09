#pragma once

#include <QElapsedTimer>
#include <QObject>
#include <QTimer>

#include "platform/GameClock.h"

class QQuickWindow;

// Advances the clock with the window's frames while something moves, and by a timer while the game only
// waits: then no frame is drawn. A server has no window.
class FrameLoop : public QObject {
  Q_OBJECT

 public:
  FrameLoop(GameClock& clock, QQuickWindow* window);
  ~FrameLoop() override {
    clock.onWake = {};
    clock.onCatchUp = {};
  }

 private:
  void Advance();
  void ScheduleNext();
  double TakePassed();

  GameClock& clock;
  QQuickWindow* window;
  QElapsedTimer sinceLast;
  QTimer wait;
  bool advancing = false;
};
