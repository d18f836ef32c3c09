#pragma once

#include <QCoro/QCoroFuture>
#include <QPromise>
#include <memory>

// The server is asked one thing after another: a turn lasts as long as what `Next` answers.
class Turns {
 public:
  QCoro::Task<std::shared_ptr<QPromise<void>>> Next() {
    const auto turn = std::make_shared<QPromise<void>>();
    turn->start();
    const QFuture<void> before = std::exchange(last, turn->future());
    co_await before;
    co_return turn;
  }

 private:
  QFuture<void> last;
};
