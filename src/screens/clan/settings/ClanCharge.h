#pragma once

#include <QUrl>

#include "backend/session/Spending.h"
#include "model/Configuration.h"

// What it costs to found a clan and to rename it. Whoever paid and got nothing for it isn't charged again.
namespace ClanCharge {

struct Price {  // empty while none is known
  QString text;
  QUrl icon;
};
Price PriceOf(GroupCost what);

QCoro::Task<Settled> Pay(GroupCost what);  // done when it is paid, now or before
void Settle(GroupCost what);               // what was paid for is there
void SettleFoundedClan();                  // where that is known only now

}  // namespace ClanCharge
