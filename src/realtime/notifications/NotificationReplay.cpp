#include "realtime/notifications/NotificationReplay.h"

#include "realtime/NakamaManager.h"
#include "realtime/notifications/NotificationReactions.h"

QCoro::Task<> NotificationReplay::RevalidateNotifications() {
  const auto self = nakama.shared_from_this();
  const QList<RealtimeNotification> stored = co_await nakama.GetListOfNotifications(100, 1000);
  QStringList settled;
  for (const RealtimeNotification& notification : stored) {
    try {
      const bool isSettled = co_await ReactTo(nakama, notification, true);
      if (isSettled) settled += notification.Id;
    } catch (const std::exception& error) {
      GlobalLogger::LogException("a stored notification", error);
    }
  }
  co_await nakama.DeleteNotificationIds(settled);
}
