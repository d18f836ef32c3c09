#pragma once

#include "screens/rewards/reveal/RewardItemPresenter.h"

// What an invited friend brings: still to come, or earned and by whom. One made without a reward is the line
// between the two.
class ReferralUiItem : public RewardItemPresenter {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a screen")

 public:
  VIEW(bool, separator){true};
  VIEW(bool, claimed){false};
  VIEW(QString, referralText);
  VIEW(QString, opponentPlayerText);
  VIEW(QUrl, opponentPlayerImage);

  void Setup(const InviteReward& reward);
  Q_INVOKABLE void OnItemButtonClick();
};
