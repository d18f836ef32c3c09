#pragma once

#include <QCoro/QCoroTask>

#include "model/Configuration.h"
#include "screens/home/buttons/HomeButton.h"

// The tournament: before, while and after it runs. Whoever sees this button takes part in it.
class CashRewardButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  VIEW(bool, active){false};
  VIEW(bool, finished){false};

  void Setup() override;
  void Click() override;

  static bool IsAlgorithmic();  // whether the tournament's last phase has begun

 private:
  QCoro::Task<> DependencyGet();
  QCoro::Task<> TryGetNewCashRewardData();
  QCoro::Task<> Join(OnlineEventData event);
  QCoro::Task<> Introduce(bool firstTime);
  void Configure();
  void ShowUpcoming(const OnlineEventData& event);
  void ShowActive(const OnlineEventData& event);
  void CheckCashRewardWinner();
  void CountDownTo(const QDateTime& moment);
};
