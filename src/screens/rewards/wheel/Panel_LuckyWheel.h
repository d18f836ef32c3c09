#pragma once

#include <QCoro/QCoroTask>

#include "frame/Countdown.h"
#include "frame/Load.h"
#include "frame/Panel.h"
#include "platform/Rows.h"
#include "screens/rewards/wheel/LuckyWheelItemPresenter.h"
#include "screens/rewards/wheel/WheelBoard.h"

// The lucky wheel: free once a day, for an advert; else for tokens or coins. The server decides what is won,
// the board only shows it.
class Panel_LuckyWheel : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW_OBJECT(WheelBoard, wheelBoard);
  VIEW_ROWS(LuckyWheelItemPresenter, items);
  VIEW(bool, loading){false};
  VIEW(bool, spinning){false};  // from the press until the wheel is set up anew
  VIEW(bool, spinButtonEnabled){false};
  VIEW(bool, closeButton){true};
  VIEW(bool, freeLabel){false};
  VIEW(QString, costText);            // a price in coins; empty: none
  VIEW(bool, secondaryLabel){false};  // a price in tokens
  VIEW(QString, tokenAmount);
  VIEW(QUrl, tokenIcon);
  VIEW(bool, timerShown){false};
  VIEW(QString, timerText);

  void Setup();
  void Close() override;
  void OnEscapeButton() override;
  void OnReleased() override { wheelBoard.End(); }
  Q_INVOKABLE void SpinLuckyWheel();

 private:
  // One turn of the wheel. Each has its own record, so that a late answer doesn't steer the next one.
  struct Spin {
    LuckyWheelType wheel;
    BundleCost charged;          // for the paid wheel
    qint64 heldBefore = 0;       // of what it costs
    int rewardPackageIndex = 0;  // 0: not known, or nothing
    int counter = 0;             // loops so far
    bool resultRecived = false;
  };

  QCoro::Task<> Open(Load load);
  QCoro::Task<> InitLuckyWheel();
  void SetFreeUi();
  void SetPaidUi();
  void ShowCountdown();
  void InitItems();
  bool CanSpin() const;
  void ReleaseButtons();

  void OnSpinFreeButton();
  void OnSpinPaidButton();
  void InitializeSpin(const BundleCost& charged = {}, qint64 heldBefore = 0);
  QCoro::Task<> AskForResult(std::shared_ptr<Spin> asked);
  static void Report(const Spin& spin, const BundleReward& reward);
  void CheckResult();
  void Stop(int slot);
  void ShowSpinResult();
  void Reset();

  LuckyWheelType luckyWheelType = LuckyWheelType::Free;
  LuckyWheelData currentLuckyWheelData;  // a copy: the catalogue may be read anew meanwhile
  std::shared_ptr<Spin> spin;            // the latest
  Countdown countdown{timerText, 3};
  Loads loads{loading};
};
