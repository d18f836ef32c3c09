#pragma once

#include <QCoro/QCoroTask>
#include <QPromise>
#include <QSet>
#include <map>

#include "backend/ServerRequest.h"
#include "platform/Guarded.h"
#include "platform/ServiceLocator.h"

// How a call ended that spends, buys, claims or links something.
enum class Ending {
  Done,
  Refused,  // the server said so
  Unknown,  // no answer came, and nothing tells that it was done: he reads that the connection failed
};

struct Settled {
  Ending ending = Ending::Unknown;
  int status = 0;         // the HTTP status that was answered
  bool isShared = false;  // with whoever asked for the same before, and reports it

  explicit operator bool() const { return ending == Ending::Done; }
  bool IsUntimely() const { return status == 409 || status == 429; }  // taken already, or too early
};

// With what the server answered: empty when that was lost on the way, or went to whoever asked for the same
// before.
template <class Answer>
struct Spent : Settled {
  Answer answer{};
};

// Asks the server whether something was done; none when that can't be had either.
using Truth = std::function<QCoro::Task<std::optional<bool>>()>;
QCoro::Task<std::optional<bool>> Learn(Truth truth);  // none, too, where the question fails

// The truth that the profile tells: it is fetched anew, and `isDone` looks into the account.
Truth InProfile(std::function<bool()> isDone);

// Keeps what spends and claims from happening twice. While a thing is under way, whoever wants the same waits
// for its end, whatever became of the screen that asked. Where an answer was lost, the server is asked what
// is true.
class Spending : public IService, public std::enable_shared_from_this<Spending> {
 public:
  // The end of the same thing, if it is under way, or was done when its answer got lost. Else none: it is the
  // caller's turn, until he tells how it ended.
  QCoro::Task<std::optional<Settled>> Begin(QString thing, Truth truth);
  QCoro::Task<Settled> End(QString thing, int status, Truth truth);

 private:
  Settled Close(const QString& thing, Settled end);

  std::map<QString, QPromise<Settled>> running;
  QSet<QString> unsettled;  // what ended without an answer
};

// The one way to spend and to claim. `send` makes the call, once, and gives its answer:
//
//   const auto claim = [claims] { return claims->ClaimAdReward(); };
//   const auto gem = co_await Spend("the advert's gem", claim, isTaken);
//
// A lambda that holds more than numbers needs a name of its own there: GCC 12 destroys one that is written
// into the awaited call twice.
template <class Send, class Answer = typename std::invoke_result_t<Send>::value_type>
QCoro::Task<Spent<Answer>> Spend(QString thing, Send send, Truth truth) {
  const auto spending = ServiceLocator::Find<Spending>();
  if (const auto end = co_await spending->Begin(thing, truth)) co_return Spent<Answer>{*end};
  Answer answer{};
  try {
    answer = co_await send();
  } catch (const std::exception& error) {
    GlobalLogger::LogException(qPrintable(thing), error);
  }
  int status = 0;
  if constexpr (std::is_same_v<Answer, int>)
    status = answer;
  else
    status = StatusOf(answer);
  const Settled end = co_await spending->End(thing, status, truth);
  co_return Spent<Answer>{end, std::move(answer)};
}

// The same for a request to the backend:
//
//   const auto bought = co_await Spend("package 7", std::make_shared<PurchaseWithoutCashRequest>(7),
//   isOwned);
template <class R, class Answer = RequestAnswer<typename R::Response>>
QCoro::Task<Spent<Answer>> Spend(QString thing, std::shared_ptr<R> request, Truth truth) {
  const auto send = [request]() -> QCoro::Task<Answer> { co_return co_await Ask(request); };
  co_return co_await Spend(thing, send, truth);
}
