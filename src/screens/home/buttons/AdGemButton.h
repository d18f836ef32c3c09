#pragma once

#include <QCoro/QCoroTask>

#include "screens/home/buttons/HomeButton.h"

// A gem for watching an advert.
class AdGemButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  AdGemButton() : HomeButton(3) {}

  VIEW(bool, ready){false};

  void Setup() override;
  void SetupAdTimer();

 private:
  QCoro::Task<> LookWhen();
};
