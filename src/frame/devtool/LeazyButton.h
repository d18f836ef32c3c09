#pragma once

#include <QQmlEngine>

#include "platform/GameClock.h"
#include "platform/ViewValue.h"

// A press that counts only once it has been held for a while. Letting go earlier calls it off.
class LeazyButton : public QObject {
  Q_OBJECT
  QML_ELEMENT

 public:
  VIEW(double, fill){0};  // 0 to 1: how much of the time it was held
  VIEW(double, timerStart){2};

  Q_INVOKABLE void OnClickDown() {
    Clock().Tween(
        this, timerStart, QEasingCurve::Linear, [this](double progress) { fill = progress; },
        [this] { emit action(); }, GameClock::Pace::Real);
  }
  Q_INVOKABLE void OnclickUp() {
    Clock().Cancel(this);
    fill = 0;
  }

 signals:
  void action();
};
