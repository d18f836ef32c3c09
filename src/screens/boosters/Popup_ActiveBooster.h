#pragma once

#include "frame/ClickPopup.h"
#include "screens/boosters/BoostersItemPresenter.h"

// A booster that runs, and what it does.
class Popup_ActiveBooster : public ClickPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, title);
  VIEW_OBJECT(BoostersItemPresenter, booster);

  void Setup(BoosterType boosterType);
};
