#pragma once

#include <QCoro/QCoroTask>
#include <functional>

#include "platform/ServiceLocator.h"

enum class AdType;

// What adverts bring. It is claimed, booked and shown also when the screen that asked for it has closed.
class AdvertRewards : public IService, public std::enable_shared_from_this<AdvertRewards> {
 public:
  enum class Outcome { Rewarded, Refused, ClosedEarly, NoAdvert };
  using Done = std::function<void(Outcome)>;

  // Shows an advert, then claims. While one runs, another press does nothing.
  void WatchForGem(Done done);
  void WatchForDailyCoins(Done done);
  bool IsWatching() const { return isWatching; }

  // The claims alone, for stores without adverts. Whoever gets nothing is told why.
  QCoro::Task<bool> ClaimGem();
  QCoro::Task<bool> ClaimDaily();

 private:
  using Claim = QCoro::Task<bool> (AdvertRewards::*)();
  void Watch(AdType type, Claim claim, Done done);
  QCoro::Task<> FinishClaim(Claim claim, Done done);

  bool isWatching = false;
};
