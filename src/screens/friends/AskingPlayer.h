#pragma once

#include <QCoro/QCoroTask>

#include "frame/Load.h"
#include "frame/look/PlayerView.h"
#include "platform/Guarded.h"

// A player in a list, with buttons that ask the server. The first answer counts: until it is done, all of the
// row's buttons rest.
class AskingPlayer : public PlayerView {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  VIEW(bool, busy){false};

 protected:
  using Step = std::function<QCoro::Task<>()>;

  void AnswerOnce(const Step& step) {
    if (!busy) Launch("a player's row", Take(step));
  }

 private:
  // The step stays until it is done, even when the row goes.
  QCoro::Task<> Take(Step step) {
    const Load load = loads.Begin();
    co_await step();
  }

  Loads loads{busy};
};
