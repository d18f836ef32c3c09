#pragma once

#include <QCoreApplication>
#include <QThread>
#include <functional>

#include "platform/GameClock.h"

// Lets time pass, a frame for each turn of the loop, until something holds.
inline bool Until(const std::function<bool()>& holds, double seconds = 20) {
  for (double passed = 0; passed < seconds && !holds(); passed += 1.0 / 60) {
    QCoreApplication::processEvents();
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    GameClock::Instance().Advance(1.0 / 60);
    QThread::usleep(200);  // answers take real time
  }
  return holds();
}

inline void Pass(double seconds) {
  Until([] { return false; }, seconds);
}

// With few frames, for long stories.
inline void PassInSteps(
    double seconds, const std::function<bool()>& isOver = [] { return true; }) {
  for (double passed = 0; passed < seconds || !isOver(); passed += 0.1) {
    QCoreApplication::processEvents();
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    if (passed < seconds) GameClock::Instance().Advance(0.1);
    QThread::usleep(200);  // answers take real time
  }
}
