#pragma once

#include "screens/rewards/reveal/RewardItemPresenter.h"

// The large card of one reward. It flies up, turns its face, and counts coins and gems into the balance.
class ChestItemPresenter : public RewardItemPresenter {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a chest")

 public:
  VIEW(bool, scrollBar){false};  // the balance is shown
  VIEW(QString, countLabel);
  VIEW(QString, amountText);  // the balance
  VIEW(QUrl, iconLabel);
  VIEW(bool, finished){false};

  // `updatedWallet`: the wallet holds the reward already.
  ChestItemPresenter(const BasicReward& reward, bool updatedWallet)
      : basicReward(reward), updatedWallet(updatedWallet) {}

  void CardAnimation();
  void CardSkipAnimation();
  void End();  // the card is taken away, and what it still plays with it

 signals:
  void skipped();

 private:
  void SetReward();
  void UpdateAnimation();
  void RewardCount();
  void CountOn(qint64 start, int frame);
  bool IsMoney() const { return effect != Things; }
  qint64 BalanceBefore() const;

  const BasicReward basicReward;
  const bool updatedWallet;
  bool isFilled = false;
  bool isCounting = false;
};
