#include "frame/Countdown.h"

#include "model/GameConfigurationManager.h"
#include "services/texts/LudoExtension.h"

void Countdown::Last(double seconds, Call newEnded) {
  Start(
      [seconds]() mutable -> std::optional<double> {
        if (seconds <= 0) return std::nullopt;
        return seconds -= 1;
      },
      std::move(newEnded));
}

void Countdown::Until(const QDateTime& moment, Call newEnded) {
  Start(
      [moment]() -> std::optional<double> {
        const qint64 left = Configuration()->GetCurrentServerTimeUtc().msecsTo(moment);
        const double seconds = double(left) / 1000;
        return seconds < 0 ? std::nullopt : std::optional(seconds);
      },
      std::move(newEnded));
}

// It never ends within this call, which may come from the end of the one before.
void Countdown::Start(Look look, Call newEnded) {
  Stop();
  left = std::move(look);
  ended = std::move(newEnded);
  if (Show())
    return void(Clock().Every(this, 1, 1, [this] {
      if (!Show()) End();
    }));
  const double pause = lastEnd + rest - Clock().Now(GameClock::Pace::Real);
  Clock().Delay(
      this, pause, [this] { End(); }, GameClock::Pace::Real);
}

bool Countdown::Show() {
  const std::optional<double> seconds = left();
  text = LudoExtension::Countdown(qint64(std::max(0.0, seconds.value_or(0))), fields);
  return seconds.has_value();
}

void Countdown::End() {
  Stop();
  lastEnd = Clock().Now(GameClock::Pace::Real);
  if (const Call call = std::exchange(ended, {})) call();
}
