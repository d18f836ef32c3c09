#pragma once

#include <QCoro/QCoroTask>

#include "frame/ClickPopup.h"
#include "frame/Load.h"
#include "screens/boosters/BoostersItemPresenter.h"

// Sells boosters for a time.
class Popup_BoosterPurchasable : public ClickPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW_ROWS(BoostersItemPresenter, boosters);
  VIEW(bool, loadingObject){false};  // while a purchase runs

  void Setup();
  Q_INVOKABLE void OnClickInfoButton();

 private:
  QCoro::Task<> Purchase(Booster booster);

  Loads loads{loadingObject};
};
