#pragma once

#include "model/UserSmallData.h"
#include "realtime/client/Records.h"
#include "realtime/notifications/NotificationCode.h"

// A notification whose data has been taken over already. Whoever shows it fails when that isn't possible,
// and it stays stored.
struct ShownNotification {
  const RealtimeNotification& notification;
  bool isReplayed = false;    // it came while the player was away
  UserSmallData sender = {};  // where it is a player's
  bool wasShown = false;      // said by whoever shows a donation result: one that nobody showed stays stored

  NotificationCode Code() const { return NotificationCode(notification.Code); }
};
