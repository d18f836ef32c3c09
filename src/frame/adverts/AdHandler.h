#pragma once

#include <QObject>

#include "frame/adverts/AdAccount.h"
#include "platform/GameClock.h"
#include "platform/IAdNetwork.h"

// Shows the rewarded adverts of one network. Each request is answered once: an advert that is closed early
// brings no reward, and is no failure either.
class AdHandler : public QObject {
 public:
  using Call = std::function<void()>;
  static constexpr double secondsOfSilence = 10;  // after which an advert that doesn't appear has failed

  void PrepareAd(AdType name);
  void ShowAd(AdType name, const Call& onRewarded, const Call& onFailure, const Call& onClosedEarly = {});

 protected:
  enum class Step { Requested, Ready, Shown, Rewarded, NotRewarded, Failed };

  AdHandler(std::shared_ptr<IAdNetwork> network, const AdAccount& account);

  virtual bool ShowsOnlyPrepared() const { return false; }
  virtual void Report(Step step, AdType name) const;
  static void ReportDesign(Step step, const QString& network, const QString& type);

  const std::shared_ptr<IAdNetwork> network;  // none: every request fails

 private:
  void PrepareLater(AdType name);

  const AdAccount account;
  OrderedMap<AdType, GameClock::Id> retries;  // at most one a type
};
