#pragma once

#include "screens/boosters/BoostersItemPresenter.h"
#include "screens/tournament/CashRewardPopup.h"

// The tournament runs: what it is, and the way to its ranking. When it is over, the way to the winners'
// names.
class Popup_CashRewardIntroduction : public CashRewardPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  Popup_CashRewardIntroduction();

  VIEW(bool, logo){true};  // else the booster that the tournament has brought
  VIEW_OBJECT(BoostersItemPresenter, booster);
  VIEW(QString, description1);
  VIEW(QString, description2);
  VIEW(QString, buttonText);

  void Setup(bool finished);
  Q_INVOKABLE void OnButton();

 private:
  void SetFinish();
  void SetActive();
  void GotoPanel();
  static void OpenInstagram();

  bool isFinished = false;
};
