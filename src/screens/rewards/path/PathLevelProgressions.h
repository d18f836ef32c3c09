#pragma once

#include <QUrl>

#include "model/Progression.h"
#include "platform/Rows.h"
#include "platform/ViewValue.h"

// One thing that a level brings.
class PointRewards : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the level path")

 public:
  VIEW(QString, titleRewards);
  VIEW(QUrl, rewardIconChest);
  VIEW(QString, amount);
};

// A level on the path.
class PathLevelProgressions : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the level path")

 public:
  VIEW(QString, numberLevels);
  VIEW(bool, unlocked){false};  // the player has reached it
  VIEW_ROWS(PointRewards, rewards);

  const int level;

  explicit PathLevelProgressions(const Progression& progression);
};
