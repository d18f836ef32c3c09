#pragma once

#include <QCoro/QCoroTask>

#include "platform/ServiceLocator.h"

enum class AdType;

// What adverts bring. It is claimed, booked and shown also when the screen that asked for it has closed.
class AdvertRewards : public IService, public std::enable_shared_from_this<AdvertRewards> {
 public:
  enum class Outcome { Rewarded, Refused, ClosedEarly, NoAdvert };

  // Shows an advert, then claims. One runs at a time.
  QCoro::Task<Outcome> WatchForGem();
  QCoro::Task<Outcome> WatchForDailyCoins();
  bool IsWatching() const { return isWatching; }

  // The claims alone, for stores without adverts. Whoever gets nothing is told why.
  QCoro::Task<bool> ClaimGem();
  QCoro::Task<bool> ClaimDaily();

 private:
  using Claim = QCoro::Task<bool> (AdvertRewards::*)();
  QCoro::Task<Outcome> Watch(AdType type, Claim claim);

  bool isWatching = false;
};
