#pragma once

#include "frame/Countdown.h"
#include "screens/tournament/CashRewardPopup.h"

// The next tournament is on its way: the hours run before its gate.
class Popup_CashRewardUpcoming : public CashRewardPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  Popup_CashRewardUpcoming();

  VIEW(QString, timerText);

  void Setup();

 private:
  Countdown countdown{timerText};
};
