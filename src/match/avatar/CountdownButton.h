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

  static constexpr double stepTime = 0.04;  // as smooth as a film, and half the frames

  void StartCountdown(double seconds, std::function<void()> onFinish) {
    StopCountdown();
    active = true;
    const auto step = [this, seconds, end = Clock().Now() + seconds] {
      remaining = std::max(0.0, (end - Clock().Now()) / seconds);
    };
    Clock().Every(this, stepTime, stepTime, step);
    Clock().Delay(this, seconds, [this, onFinish = std::move(onFinish)] {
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
