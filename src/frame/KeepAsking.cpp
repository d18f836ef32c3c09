#include "frame/KeepAsking.h"

#include "platform/GlobalLogger.h"
#include "platform/Pause.h"

QCoro::Task<> KeepAsking(const char* what, Load load, std::function<QCoro::Task<bool>()> ask) {
  static constexpr double longestPause = 30;
  for (double pause = 2; load; pause = std::min(2 * pause, longestPause)) {
    try {
      const bool isAnswered = co_await ask();
      if (isAnswered || !load) co_return;
    } catch (const std::exception& error) {
      GlobalLogger::LogException(what, error);
    }
    co_await Pause(pause);
  }
}
