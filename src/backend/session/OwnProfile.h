#pragma once

#include <QCoro/QCoroTask>

#include "model/CurrencyType.h"
#include "platform/ServiceLocator.h"

struct AuthenticateResponse;

// The owner of the signed-in player's profile and wallet. Every answer and every booking passes here: so all
// that shows coins, gems, name or level follows, and an answer that was overtaken takes nothing back.
class OwnProfile : public IService, public std::enable_shared_from_this<OwnProfile> {
 public:
  // With `updateMetaData` the other players see it, too. Another player's is refused.
  bool ProcessAuthenticateResponse(const AuthenticateResponse& data, bool updateMetaData);

  // What the server takes or gives at this moment is seen before it tells. Returns the new balance.
  qint64 Book(CurrencyType currency, qint64 amount);
  // Changes with each answer that is read, and with each booking.
  quint64 Version() const { return latest; }

  QCoro::Task<bool> Refresh(double patience = 100);  // whether the server told, within so many seconds

  // After something was paid for or given. Whoever waits goes on after some seconds at the most; what
  // couldn't be had by then is asked for again later.
  QCoro::Task<bool> Renew();

  // Asks again, ever more rarely, until the server has told. One look runs at a time: the latest.
  QCoro::Task<> LookLater();

 private:
  quint64 latest = 0;  // the request whose answer, or the booking that, is the newest known
  int looks = 0;
};

inline std::shared_ptr<OwnProfile> Profile() {
  return ServiceLocator::Find<OwnProfile>();
}
