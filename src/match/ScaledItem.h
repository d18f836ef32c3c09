#pragma once

#include <QtQml/qqmlregistration.h>

#include "platform/GameClock.h"
#include "platform/ViewValue.h"

// Something that grows into view, shrinks out of it, or beats. A new movement replaces the one before.
class ScaledItem : public QObject {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  explicit ScaledItem(double size = 0) : scale(size), target(size) {}

  VIEW(double, scale);

  void ScaleTo(double newTarget, double seconds, const QEasingCurve& curve, std::function<void()> done = {}) {
    target = newTarget;
    Clock().Cancel(this);
    const auto step = [this, start = double(scale)](double progress) {
      scale = std::max(0.0, start + (target - start) * progress);
    };
    Clock().Tween(this, seconds, curve, step, std::move(done));
  }

  double Target() const { return target; }  // where its movement leads

  void Grow(double seconds) {
    if (target != 1) ScaleTo(1, seconds, QEasingCurve::InOutBack);
  }
  void Shrink(double seconds) {
    if (target != 0) ScaleTo(0, seconds, QEasingCurve::InOutBack);
  }

 private:
  double target;
};
