#pragma once

#include <QCoro/QCoroTask>
#include <functional>

#include "frame/ClickPopup.h"
#include "frame/Countdown.h"
#include "frame/Load.h"

enum class AdType;

// One advert for one gift: the gem, or the day's coins.
class Popup_Ad : public ClickPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  VIEW(bool, forGem){false};  // else for coins
  VIEW(QString, titleText);
  VIEW(QString, descriptionText);
  VIEW(QString, timerText);
  VIEW(bool, ready){false};  // else the gift waits for its time
  VIEW(bool, loadingObject){false};

  void Setup(AdType type, Action done);  // `done` runs when the popup has gone, however
  void OnReleased() override;
  Q_INVOKABLE void AdsButton();

 private:
  void ShowOffer();
  QCoro::Task<> PlayAdGemButton();
  QCoro::Task<> PlayAdDailyRewardButton();

  Countdown countdown{timerText, 3};
  Action onComplete;
  Loads adverts{loadingObject};
};
