#pragma once

#include "screens/home/buttons/HomeButton.h"

// The tournament: before, while and after it runs.
class CashRewardButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  VIEW(bool, active){false};
  VIEW(bool, finished){false};
};
