#include "frame/FrameLoop.h"

#include <QQuickWindow>
#include <cmath>

FrameLoop::FrameLoop(GameClock& clock, QQuickWindow* window) : QObject(window), clock(clock), window(window) {
  wait.setSingleShot(true);
  wait.setTimerType(Qt::PreciseTimer);
  connect(&wait, &QTimer::timeout, this, &FrameLoop::Advance);
  if (window) connect(window, &QQuickWindow::afterAnimating, this, &FrameLoop::Advance);
  clock.onWake = [this] { ScheduleNext(); };
  clock.onCatchUp = [this] { return advancing ? 0 : TakePassed(); };
  sinceLast.start();
  ScheduleNext();
}

double FrameLoop::TakePassed() {
  const double seconds = double(sinceLast.nsecsElapsed()) / 1e9;
  sinceLast.restart();
  return seconds;
}

void FrameLoop::Advance() {
  const double seconds = TakePassed();
  advancing = true;
  clock.Advance(seconds);
  advancing = false;
  ScheduleNext();
}

void FrameLoop::ScheduleNext() {
  if (advancing) return;
  if (clock.Moving() && window && window->isExposed()) {
    wait.stop();
    window->requestUpdate();
  } else if (clock.Moving()) {
    wait.start(16);  // hidden: the game goes on without a picture
  } else if (const auto next = clock.UntilNext()) {
    const double passed = double(sinceLast.nsecsElapsed()) / 1e9;
    wait.start(std::max(0, int(std::ceil((*next - passed) * 1000))));
  }
}
