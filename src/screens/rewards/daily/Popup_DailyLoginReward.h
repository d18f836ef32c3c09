#pragma once

#include <QCoro/QCoroTask>

#include "backend/session/Spending.h"
#include "frame/AloudPopup.h"
#include "frame/Load.h"
#include "model/NakamaRewardRecords.h"
#include "screens/rewards/daily/DailyLoginRewardPresenter.h"

// The rewards for coming back: seven days in a row, and above them the days played so far with their chests.
// One button claims both: first the day's reward, then the chest.
class Popup_DailyLoginReward : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(bool, closeButton){true};
  VIEW(bool, claimButtonInteractable){false};
  VIEW(double, daysActiveSlider){0};  // days, on their way up to those played
  VIEW(int, daysActiveEnd){1};        // of the last chest
  VIEW_ROWS(DailyLoginRewardPresenter, dailyLoginRewards);
  VIEW_ROWS(DaysActiveRewardPresenter, daysActiveRewards);

  // Opens it to be claimed, above the other popups, when a reward waits for somebody who has played before.
  // It is called whenever that may have changed; one popup is enough.
  static void OpenIfDue();

  void Setup(const NakamaRewardRecords& newRecords, bool forceToClaim);
  Q_INVOKABLE void ClaimReward();

 private:
  struct Kind;

  void LookUp();
  void Fill();
  QCoro::Task<> FillLater();
  void Show();
  Truth IsClaimed(const Kind& kind) const;
  QCoro::Task<> Claim(const Kind& kind);
  void GoOn(const Settled& end);

  NakamaRewardRecords records;
  QProperty<bool> isFilling{false};
  Loads lists{isFilling};

  static const Kind streak, milestone;
  static inline QPointer<Popup_DailyLoginReward> latest;
};
