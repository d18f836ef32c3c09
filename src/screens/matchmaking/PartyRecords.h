#pragma once

#include <QCoro/QCoroTask>

#include "model/UserSmallData.h"

// What the lobby asks the server about players. It never fails: nobody is kept waiting for a picture or a
// list.
namespace PartyRecords {

QCoro::Task<UserSmallData> CardOf(QString nakamaUsername);  // a plain one when it can't be had
QCoro::Task<QString> BlockedList();  // the realtime user ids, as many as one party message holds

}  // namespace PartyRecords
