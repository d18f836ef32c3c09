#pragma once

#include <QCoro/QCoroTask>
#include <QUrl>

#include "frame/Load.h"
#include "screens/clan/donations/ItemGenerator.h"

// What helping a clan mate brings: experience flies to the player, then to the clan; and sometimes a new
// level.
class DonationExperience : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the clan's chat")

 public:
  VIEW(bool, progressionbar){false};
  VIEW(QString, progressionbarText);
  VIEW(double, progress){0};
  VIEW(int, playerLevel){1};
  VIEW(QUrl, levelStar);
  VIEW_OBJECT(ItemGenerator, userXpGenerator);
  VIEW_OBJECT(ItemGenerator, groupXpGenerator);

  VIEW(bool, levelUpSection){false};
  VIEW(int, levelNumber){1};
  VIEW(QUrl, levelStarImage);
  VIEW(int, levelNumberOld){1};
  VIEW(QUrl, levelStarImageOld);

  void DonationXpAnimation(int groupXpRewardCount, int userXpRewardCount);
  Q_INVOKABLE void OnLevelUpButton();

 private:
  void ShowProgress();
  QCoro::Task<> FollowProfile(int groupXpRewardCount, Load joy);
  void ShowLevelUp();

  Loads joys{progressionbar};  // another donation keeps the bar in sight
};
