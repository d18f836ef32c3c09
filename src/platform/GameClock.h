#pragma once

#include <QDateTime>
#include <QEasingCurve>
#include <QObject>
#include <QPointer>
#include <array>
#include <deque>
#include <functional>
#include <map>
#include <optional>

#include "platform/Device.h"

// The one clock of the game. Delayed calls and tweens run in the order they fall due, even after a
// slow frame, and end with their owner. The window advances it, a test does so by hand.
class GameClock {
 public:
  using Call = std::function<void()>;
  using Step = std::function<void(double progress)>;
  using Id = quint64;
  enum class Pace { Scaled, Real };  // offline games set the scale; countdowns run in real time

  static GameClock& Instance();

  Id Delay(QObject* owner, double seconds, Call call, Pace pace = Pace::Scaled);
  Id Every(QObject* owner, double first, double interval, Call call, Pace pace = Pace::Real);
  Id Tween(QObject* owner, double seconds, const QEasingCurve& curve, Step step, Call done = {},
           Pace pace = Pace::Scaled);
  void NextFrame(QObject* owner, Call call);
  void Cancel(const QObject* owner);
  void Cancel(Id id);

  void Advance(double realSeconds);
  double Now(Pace pace = Pace::Scaled) const { return lines[int(pace)].now; }
  void SetScale(double newScale);
  double Scale() const { return scale; }

  bool Moving() const;                      // something changes with every frame
  std::optional<double> UntilNext() const;  // real seconds until a delayed call falls due

  QDateTime UtcNow() const;
  void SetUtcNow(const QDateTime& now);  // from here on only Advance moves it: for tests

  // Real seconds that go on while the device sleeps, when nothing here is played.
  double Uptime() const { return Now(Pace::Real) + secondsAsleep(); }
  std::function<double()> secondsAsleep = Device::SecondsAsleep;

  Call onWake;  // called when something was scheduled
  // The real seconds that went by unnoticed, between frames: what is scheduled now begins now.
  std::function<double()> onCatchUp;

 private:
  struct Entry {
    Id id;
    QPointer<QObject> owner;
    double start;
    double duration;
    QEasingCurve curve;
    Step step;
    Call done;
    double interval = 0;  // above 0: comes again
  };
  struct Line {
    std::multimap<double, Entry> entries;  // by the time they end; equal times keep their order
    double now = 0;
  };

  Id Add(Pace pace, Entry entry);
  void CatchUp() {
    if (onCatchUp) Pass(onCatchUp());
  }
  void RunFrameCalls();
  Line* NextLine(double within, double* wait);
  double RateOf(const Line& line) const { return &line == &lines[0] ? scale : 1; }
  void Pass(double realSeconds);
  void RunFirst(Line& line);
  void StepRunningTweens();
  bool Holds(const Line& line, Id id) const;

  std::array<Line, 2> lines;  // by Pace
  std::deque<std::pair<QPointer<QObject>, Call>> frameCalls;
  double scale = 1;
  Id lastId = 0;
  std::optional<QDateTime> utcStart;  // when real time was 0
};

inline GameClock& Clock() {
  return GameClock::Instance();
}
