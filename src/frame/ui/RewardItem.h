#pragma once

#include <QtQml/qqmlregistration.h>

#include <QUrl>

#include "model/Rewards.h"
#include "platform/ViewValue.h"

// One line of a list of rewards. A booster that strikes it makes it jump and counts its amount up.
class RewardItem : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a list of rewards")

 public:
  VIEW(QUrl, icon);
  VIEW(QString, amount);
  VIEW(QString, effectiveAmount);  // of the booster
  VIEW(bool, jump){false};

  ~RewardItem() override;

  void SetupMatchReward(const BasicReward& reward);
  void SetBoosted(bool isAdditive, float amountX);
  CurrencyType GetRewardType() const { return basicReward.bundleReward.bundleRewardType; }

 private:
  void CountReward(float rewardAmount);

  BasicReward basicReward;
  float currentSum = 0;
  bool isCounting = false;
};
