#pragma once

#include <QCoro/QCoroTask>

#include "screens/home/buttons/HomeButton.h"

// What lies over the clan's tab: re-rolls that were donated.
class GroupButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  VIEW(bool, noticeSign){false};
  VIEW(bool, isNew){false};  // the clan's tab wasn't opened since they came
  VIEW(bool, glows){false};
  VIEW(QString, countText);

  void Setup() override;
  void OnTabSwitched(bool toClan);

 private:
  QCoro::Task<> CheckStates();

  bool isClanOpen = false;
};
