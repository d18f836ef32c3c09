#pragma once

#include <QCoro/QCoroFuture>
#include <QPromise>
#include <functional>
#include <memory>
#include <optional>

// Awaits what a service tells through a callback. None when it has gone without a word, as it does in a reset
// of the services:
//
//   const auto buy = [&](const auto& tell) { store->Buy(sku, tell); };
//   const std::optional<QString> number = co_await Told<QString>(buy);
template <class T, class Ask>
QCoro::Task<std::optional<T>> Told(Ask ask) {
  QFuture<T> answer;
  {  // then only the callback holds the promise
    const auto promise = std::make_shared<QPromise<T>>();
    promise->start();
    answer = promise->future();
    const std::function<void(const T&)> tell = [promise](const T& told) {
      promise->addResult(told);
      promise->finish();
    };
    ask(tell);
  }
  const QFuture<void> end(answer);  // to await the answer itself reads it, though there may be none
  co_await end;
  if (answer.resultCount() == 0) co_return std::nullopt;
  co_return answer.result();
}
