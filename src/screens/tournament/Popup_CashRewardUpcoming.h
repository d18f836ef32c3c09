#pragma once

#include "frame/Countdown.h"
#include "screens/tournament/CashRewardPopup.h"

// Announces the next tournament, and counts down to it.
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
