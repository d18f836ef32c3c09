#pragma once

#include "platform/Event.h"
#include "platform/JsonRecord.h"

struct NotificationChannel {
  QString id, name, description;
  QString groupId, groupName;
  int importance = 0;  // 4: high
};

struct LocalNotification {
  QString title, text, smallIcon, largeIcon, channel;
  qint64 fireTime = 0;  // Unix seconds

  static void Fields(auto&& field) {
    field("title", &LocalNotification::title);
    field("text", &LocalNotification::text);
    field("small_icon", &LocalNotification::smallIcon);
    field("large_icon", &LocalNotification::largeIcon);
    field("channel", &LocalNotification::channel);
    field("time", &LocalNotification::fireTime);
  }
};

// Notifications that the system shows at their time.
class ILocalNotifications {
 public:
  virtual ~ILocalNotifications() = default;
  virtual void Register(const NotificationChannel& channel) = 0;
  virtual int Send(const LocalNotification& notification) = 0;  // answers its id
  virtual bool IsScheduled(int id) const = 0;                   // and was not shown yet
  virtual void Cancel(int id) = 0;

  Event<int, const LocalNotification&> Received;  // one was shown while the game runs
};
