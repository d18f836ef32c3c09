#pragma once

#include <QCoro/QCoroTask>

#include "frame/Load.h"
#include "frame/Popup.h"
#include "frame/ui/BannerScroll.h"
#include "platform/Rows.h"
#include "screens/rewards/hub/PoorPeopleOneTimeItemPresenter.h"
#include "screens/rewards/hub/PoorPeopleTimeBasedItemPresenter.h"
#include "screens/supporters/BannerStrip.h"

struct SocialChannel;

// The hub of free rewards: three that come back with time, and below them a list of those that are given once
// and of ways to others.
class Popup_PoorPeopleReward : public Popup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW_ROWS(PoorPeopleTimeBasedItemPresenter, timeBased);  // the day's coins, the wheel, the gem
  VIEW_ROWS(PoorPeopleOneTimeItemPresenter, oneTime);
  VIEW_OBJECT(BannerStrip, banner);
  VIEW_OBJECT(BannerScroll, bannerScroll);
  VIEW(bool, rewardsBanner){false};  // the plain banner, where there is no other
  VIEW(bool, loadingObject){false};

  void Setup();
  void Close() override;
  void UpdateReward(PoorPeopleRewardType kind);
  Q_INVOKABLE void OnBestZedeTutorialButton();

 private:
  void CreateRewards(QList<PoorPeopleRewardType> kinds);
  void CreateReward(PoorPeopleRewardType kind);
  void SetupReward(PoorPeopleOneTimeItemPresenter& row);
  void SetupDaily();
  void CreateTimeBasedRewards();
  void OpenReward(PoorPeopleRewardType kind);
  void SetupBanner();

  void ObtainFollowReward(const SocialChannel& channel);
  QCoro::Task<> ClaimFollowReward(const SocialChannel* channel, Load load);
  void ObtainDailyReward();
  QCoro::Task<> ClaimAdDailyReward(Load load);
  static void ObtainLuckewheel();
  void ObtainAdGem();
  static QCoro::Task<> ClaimAdGemReward(Load load);

  Loads loads{loadingObject};
};
