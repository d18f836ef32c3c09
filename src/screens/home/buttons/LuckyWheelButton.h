#pragma once

#include <QCoro/QCoroTask>

#include "screens/home/buttons/HomeButton.h"

// The way to the wheel; lit while a free spin waits.
class LuckyWheelButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  VIEW(bool, ready){false};

  void Setup() override;
  void Click() override;

 private:
  QCoro::Task<> AskWhen();
  void ShowNextSpin();
};
