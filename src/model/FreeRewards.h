#pragma once

#include <QDateTime>

// When the rewards that cost nothing can be had again. Ask at every look: the time goes on between the
// servers' answers. Invalid: the servers haven't told yet.
namespace FreeRewards {

QDateTime NextGem();  // for watching an advert
QDateTime NextDailyCoins();
QDateTime NextFreeSpin();

bool IsDue(const QDateTime& next);

// A moment that a server has named, as this device's clock will have it, which may be wrong.
QDateTime OnThisClock(const QDateTime& moment);

}  // namespace FreeRewards
