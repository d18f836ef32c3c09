#pragma once

#include "backend/session/Spending.h"
#include "frame/purchases/Belongings.h"

// Claiming what costs nothing. Whoever asked gets it, whatever became of the screen: it is booked as soon as
// the server has named it, and then shown. Where its answer was lost, what he has gained is shown.
namespace Gifts {

using Rewards = QList<BasicReward>;
using Show = std::function<void(const Rewards&)>;

void Open(const Rewards& rewards);  // in a chest
void Book(const Rewards& rewards);
QCoro::Task<> Present(std::optional<Rewards> named, Belongings before, Show show);

Truth HasGained();                    // for what no record tells of
void TellWhyNot(const Settled& end);  // in a notice

// `read` takes over what the answer tells, and names the rewards.
template <class Send, class Read>
QCoro::Task<Settled> Claim(QString thing, Send send, Truth truth, Read read, Show show = Open) {
  using Answer = typename std::invoke_result_t<Send>::value_type;
  const Belongings before;
  std::optional<Rewards> named;
  const auto ask = [&]() -> QCoro::Task<Answer> {
    const Answer answer = co_await send();
    if (answer) Book(named.emplace(read(answer)));
    co_return answer;
  };
  const Spent<Answer> got = co_await Spend(thing, ask, truth);
  if (got && !got.isShared) co_await Present(named, before, show);
  co_return Settled(got);
}

// The same for a request to the backend.
template <class R, class Read>
QCoro::Task<Settled> Claim(QString thing, std::shared_ptr<R> request, Truth truth, Read read,
                           Show show = Open) {
  using Answer = RequestAnswer<typename R::Response>;
  const auto send = [request]() -> QCoro::Task<Answer> { co_return co_await Ask(request); };
  co_return co_await Claim(thing, send, truth, read, show);
}

}  // namespace Gifts
