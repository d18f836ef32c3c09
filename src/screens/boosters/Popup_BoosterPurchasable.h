#pragma once

#include <QCoro/QCoroTask>

#include "frame/Load.h"
#include "frame/Popup.h"
#include "screens/boosters/BoostersItemPresenter.h"

// Boosters on offer: the longer, the finer the hourglass.
class Popup_BoosterPurchasable : public Popup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW_ROWS(BoostersItemPresenter, boosters);
  VIEW(bool, loadingObject){false};  // while a purchase runs

  void Setup();
  Q_INVOKABLE void OnClickInfoButton();
  void Close() override;

 private:
  QCoro::Task<> Purchase(Booster booster);

  Loads loads{loadingObject};
};
