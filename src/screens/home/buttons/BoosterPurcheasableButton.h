#pragma once

#include <QCoro/QCoroTask>
#include <QUrl>

#include "model/Boosters.h"
#include "screens/home/buttons/HomeButton.h"

// Boosters for sale, or the time that the bought one has left.
class BoosterPurcheasableButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  BoosterPurcheasableButton() : HomeButton(3) {}

  VIEW(bool, active){false};
  VIEW(QUrl, icon);

  void Setup() override;
  void Click() override;

 private:
  QCoro::Task<> DependencyGet();
  void Configure();
  void BoosterPurchased(const PurchasableBooster& booster);
};
