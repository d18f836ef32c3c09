#pragma once

#include "realtime/notifications/NotificationCode.h"

// A notice that the notifications popup lists until its reward is claimed.
struct AlertNotificationItemData {
  QString notificationId;
  NotificationCode code = NotificationCode::GroupMonthlyLeaderboardReward;
  int number = 0;  // the clan's rank
};
