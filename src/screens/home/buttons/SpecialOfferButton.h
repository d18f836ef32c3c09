#pragma once

#include <QCoro/QCoroTask>

#include "screens/home/buttons/HomeButton.h"

// One offer for a short time.
class SpecialOfferButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  void Setup() override;
  void ReSetupButton() { Setup(); }  // after a purchase
  void Click() override;

 private:
  QCoro::Task<> ShowOffer();
  void CountDown(qint64 seconds);
  void OpenSpecialOffer();
};
