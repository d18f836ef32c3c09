#pragma once

#include <QCoro/QCoroTask>

#include "frame/Load.h"
#include "frame/Popup.h"
#include "platform/Rows.h"
#include "screens/rewards/codes/ReferralUiItem.h"

// Invite a friend: what the next one brings, the code to send, and every reward on the way.
class Popup_Referral : public Popup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(bool, loadingGO){false};
  VIEW(QString, yourInviteCodeText);
  VIEW(bool, tick){false};             // the code is copied
  VIEW(QString, nextRewardTitleText);  // empty: everything is earned
  VIEW_OBJECT(ReferralUiItem, nextReward);
  VIEW_ROWS(ReferralUiItem, rows);

  void Setup();
  Q_INVOKABLE void CopyToClipboard();
  Q_INVOKABLE void ShareIntent();
  void Close() override;

 private:
  QCoro::Task<> LoadRewards();
  void SetupScrollView(const QList<InviteReward>& inviteRewardList);
  static QString GetReferralLink();

  Loads loads{loadingGO};
};
