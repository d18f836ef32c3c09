#pragma once

#include <QUrl>

#include "backend/session/Spending.h"
#include "frame/Load.h"
#include "model/Configuration.h"

// What it costs to found a clan and to rename it. Whoever paid and got nothing for it isn't charged again.
namespace ClanCharge {

// As soon as it is known, while somebody waits for the load.
void ShowPrice(GroupCost what, Load load, QProperty<QString>& text, QProperty<QUrl>& icon);

// Done when it is paid, now or before. Nothing is charged whose price isn't known.
QCoro::Task<Settled> Pay(GroupCost what);
void Settle(GroupCost what);  // what was paid for is there
void SettleWhatIsThere();     // where that is known only now

// From home: what became of the payments and of the clan when the game wasn't there to see it.
QCoro::Task<> CatchUp();

}  // namespace ClanCharge
