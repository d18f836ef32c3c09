#pragma once

#include <QCoro/QCoroTask>

#include "backend/session/Spending.h"
#include "frame/Load.h"
#include "frame/Popup.h"
#include "model/Rewards.h"
#include "screens/rewards/path/PathLevelProgressions.h"

struct RewardEntry;

// The level path: what each level brings, and the chest of the first level whose chest the player hasn't
// opened yet.
class Popup_Progression : public Popup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW_ROWS(PathLevelProgressions, levels);
  VIEW(int, level){0};    // the player's
  VIEW(int, target){-1};  // the place on the path that is scrolled to
  VIEW(bool, ready){false};
  VIEW(QString, cliamReadyLevelText);
  VIEW(bool, claiming){false};

  void Setup();
  void Close() override;
  Q_INVOKABLE void ClaimButton();
  Q_INVOKABLE bool HasRewards(int place) const {
    return place < levels.size() && levels.at(place)->rewards.size() > 0;
  }

 private:
  void UnLockPath();
  QCoro::Task<> CheckUnClaimedLevelChest();
  void ScrollToItem(int wanted);
  QCoro::Task<> ClaimReward(Load);
  static QCoro::Task<Settled> ClaimChest(int level);
  static QList<BasicReward> RewardsOf(const QList<RewardEntry>& entries);
  static void ShowRewards(const QList<BasicReward>& rewards);
  static void CheckPurchaseSupportPackage();

  Loads claims{claiming};
};
