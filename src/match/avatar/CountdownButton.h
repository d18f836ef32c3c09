#pragma once

#include <QtQml/qqmlregistration.h>

#include <functional>

#include "platform/GameClock.h"
#include "platform/ViewValue.h"

// A button that waits for so long, in the game's own time. Whoever starts it takes it over.
class CountdownButton : public QObject {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  VIEW(bool, active){false};
  VIEW(double, remaining){1};  // the share of its time that is left

  void StartCountdown(double seconds, std::function<void()> onFinish) {
    StopCountdown();
    active = true;
    Clock().Tween(
        this, seconds, QEasingCurve::Linear, [this](double passed) { remaining = 1 - passed; },
        [this, onFinish = std::move(onFinish)] {
          StopCountdown();
          if (onFinish) onFinish();
        });
  }

  // Tells nobody.
  void StopCountdown() {
    Clock().Cancel(this);
    active = false;
    remaining = 1;
  }
};
