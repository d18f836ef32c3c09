#pragma once

#include <QDateTime>

// When the rewards that cost nothing can be had again, by the servers' clock. Ask at every look: the time
// goes on between their answers. Invalid: the servers haven't told yet.
namespace FreeRewards {

QDateTime NextGem();  // for watching an advert
QDateTime NextDailyCoins();
QDateTime NextFreeSpin();

bool IsDue(const QDateTime& next);

}  // namespace FreeRewards
