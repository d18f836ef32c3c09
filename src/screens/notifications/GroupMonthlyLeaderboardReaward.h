#pragma once

#include <QCoro/QCoroTask>

#include "frame/Load.h"
#include "frame/look/ItemLook.h"

// What the clan's place in the month's ranking has won for the player.
class GroupMonthlyLeaderboardReaward : public ItemLook {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a screen")

 public:
  VIEW(QString, tipText);  // the clan's place
  VIEW(QString, rewardInfoText);
  VIEW(bool, busy){false};

  void SetItemData(int rank, const QString& notificationId, std::function<void()> OnClaim);
  Q_INVOKABLE void OnReceived();

  static QString TipOf(int rank);

 private:
  void SetReward(const BasicReward& reward);
  QCoro::Task<> ClaimReward();

  QString notificationId;
  std::function<void()> OnClaim;
  Loads loads{busy};
};
