#pragma once

#include <QtQml/qqmlregistration.h>

#include <QCoro/QCoroTask>

#include "frame/Countdown.h"
#include "screens/rewards/hub/PoorPeopleReward.h"

// A free reward that comes back with time. How it looks and what a touch does are decided apart: the wheel
// can always be looked at, and the day's coins that light up meanwhile are to be had the next time.
class PoorPeopleTimeBasedItemPresenter : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the free rewards")

 public:
  using Action = std::function<void()>;

  VIEW(QUrl, icon);
  VIEW(QString, title);
  VIEW(QString, dscreption);
  VIEW(bool, lit){false};    // its time has come
  VIEW(bool, ready){false};  // and it says so, with a badge
  VIEW(QString, timertext);  // empty: nobody knows when

  explicit PoorPeopleTimeBasedItemPresenter(PoorPeopleRewardType kind);

  // What a touch does; none: it can't be had now.
  void Setup(Action newAction);  // the day's coins
  void LuckyWheelSetup(Action newAction);
  void AdGemSetup(Action newAction);

  Q_INVOKABLE void Click();

 private:
  void ShowReady();
  void Wait(const QDateTime& unlock, Action ended);
  void Wait(const QDateTime& unlock);

  QCoro::Task<> AskForNextSpin();
  void ShowNextSpin();
  void SetupAdTimer();
  QCoro::Task<> ProcessAdResult(bool success);

  Action action;
  Countdown countdown{timertext, 3};
};
