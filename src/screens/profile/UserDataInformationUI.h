#pragma once

#include "frame/look/ItemLook.h"
#include "screens/profile/PlayerProfileInspectData.h"

// The lower half of a player's card: what he plays with, how he plays, and, on the own one, what linking the
// account brings.
class UserDataInformationUI : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a screen")

 public:
  VIEW_OBJECT(ItemLook, board);
  VIEW_OBJECT(ItemLook, dice);
  VIEW_OBJECT(ItemLook, piece);
  VIEW(QString, totalEarnedCoinText);
  VIEW(QString, gamesPlayedText);
  VIEW(QString, gamesWonText);
  VIEW(QString, winPercentageText);
  VIEW(QString, allGroupDonationText);
  VIEW(bool, emailLinked){false};  // who has linked it is promised nothing more
  VIEW(QString, emailRewardAmount);
  VIEW(bool, phoneNumberLinked){false};
  VIEW(QUrl, phoneNumberRewardIcon);
  VIEW(QString, phoneNumberRewardAmount);

  void Setup();  // the signed-in player
  void SetupProfileInspect(const PlayerProfileInspectData& player);

 private:
  void ConfigureRewardPreview(const BundleReward& reward);
};
