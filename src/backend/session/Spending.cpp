#include "backend/session/Spending.h"

#include <QCoro/QCoroFuture>

#include "backend/session/OwnProfile.h"
#include "model/AccountManager.h"
#include "platform/Pause.h"

Truth InProfile(std::function<bool()> isDone) {
  return [isDone = std::move(isDone)]() -> QCoro::Task<std::optional<bool>> {
    const auto look = isDone;
    if (!co_await Profile()->Refresh(5)) co_return std::nullopt;
    co_return look();
  };
}

// Whoever waits for a thing hears of its end, though the question for the truth fails.
QCoro::Task<std::optional<bool>> Learn(Truth truth) {
  try {
    co_return co_await truth();
  } catch (const std::exception& error) {
    GlobalLogger::LogException("what was spent", error);
  }
  co_return std::nullopt;
}

QCoro::Task<std::optional<Settled>> Spending::Begin(QString thing, Truth truth) {
  const auto self = shared_from_this();
  if (const auto same = running.find(thing); same != running.end()) {
    const QFuture<Settled> future = same->second.future();
    Settled end = co_await future;
    end.isShared = true;
    co_return end;
  }
  running[thing].start();
  const bool isDone = unsettled.contains(thing) && (co_await Learn(truth)).value_or(false);
  if (!isDone) co_return std::nullopt;
  co_return Close(thing, {Ending::Done});
}

static Ending Judged(int status) {
  if (status >= 200 && status < 300) return Ending::Done;
  const bool isRefusal = status >= 400 && status < 500 && status != 408;  // a time-out on its way
  return isRefusal ? Ending::Refused : Ending::Unknown;
}

QCoro::Task<Settled> Spending::End(QString thing, int status, Truth truth) {
  const auto self = shared_from_this();
  const QString player = Account()->Id();
  Settled end{Judged(status), status};
  if (end.IsUntimely()) co_await Learn(truth);  // what is so is seen
  // The server may still be at work on what it hasn't answered, so a "no" counts when it comes twice.
  for (const double pause : {0, 2}) {
    if (end.ending != Ending::Unknown) break;
    co_await Pause(pause);
    if (Account()->Id() != player) break;
    if ((co_await Learn(truth)).value_or(false)) end.ending = Ending::Done;
  }
  if (end) co_await Profile()->Renew();
  if (end.ending == Ending::Unknown) Profile()->Renew();
  co_return Close(thing, end);
}

Settled Spending::Close(const QString& thing, Settled end) {
  if (end.ending == Ending::Unknown)
    unsettled += thing;
  else
    unsettled -= thing;
  auto turn = running.extract(thing);
  turn.mapped().addResult(end);
  turn.mapped().finish();
  return end;
}
