#pragma once

#include <QCoro/QCoroTask>

#include "realtime/client/Records.h"

class NakamaManager;

// Takes over what a notification brings and has it shown. Answers whether the server may forget it then.
// Fails when it can't be read or shown.
QCoro::Task<bool> ReactTo(NakamaManager& nakama, RealtimeNotification notification, bool isReplayed);
