#pragma once

#include <QCoreApplication>
#include <coroutine>

#include "platform/GameClock.h"

// Between questions that nobody answers: soon at first, then ever more rarely.
inline constexpr double growingPauses[]{1, 2, 3, 5, 8, 13, 21, 34, 55};

// Lets a flow wait for some real seconds of the game's clock: `co_await Pause(2);`
class Pause {
 public:
  explicit Pause(double seconds) : seconds(seconds) {}

  bool await_ready() const { return seconds <= 0; }
  void await_suspend(std::coroutine_handle<> flow) const {
    Clock().Delay(
        qApp, seconds, [flow] { flow.resume(); }, GameClock::Pace::Real);
  }
  void await_resume() const {}

 private:
  const double seconds;
};
