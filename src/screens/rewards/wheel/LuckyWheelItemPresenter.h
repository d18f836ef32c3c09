#pragma once

#include <QtQml/qqmlregistration.h>

#include <QUrl>

#include "model/Rewards.h"
#include "platform/ViewValue.h"

// What a slot of the wheel holds: coins or gems. Anything else leaves it empty.
class LuckyWheelItemPresenter : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the lucky wheel")

 public:
  VIEW(QUrl, rewardTypeImage);
  VIEW(QString, rewardAmountText);

  explicit LuckyWheelItemPresenter(const BundleReward& reward);
};
