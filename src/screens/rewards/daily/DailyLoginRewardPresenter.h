#pragma once

#include <QUrl>

#include "model/Rewards.h"
#include "platform/Rows.h"
#include "platform/ViewValue.h"

// One of the things in a day's niche.
class DailyRewardIcon : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a day")

 public:
  VIEW(QUrl, image);  // empty for what has no picture here
  VIEW(QString, text);

  explicit DailyRewardIcon(const BasicReward& reward);
};

// One day of the streak. A day that is still to come is neither active nor claimed.
class DailyLoginRewardPresenter : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the daily rewards")

 public:
  VIEW(bool, isActive){false};  // can be claimed now
  VIEW(bool, isClaimed){false};
  VIEW(bool, showChest){false};  // in place of what it holds
  VIEW_ROWS(DailyRewardIcon, rewardIcons);

  explicit DailyLoginRewardPresenter(const ClaimableChestReward& reward);
};

// A number of days played that brings a chest.
class DaysActiveRewardPresenter : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the daily rewards")

 public:
  VIEW(int, days){0};
  VIEW(bool, isActive){false};
  VIEW(bool, isClaimed){false};

  explicit DaysActiveRewardPresenter(int number) : days(number) {}
};
