#pragma once

#include "platform/ILocalNotifications.h"

// Shows notifications through the desktop's own service, where there is one. They come while the game runs;
// what is still ahead when it ends waits for the next start.
class DesktopNotifications : public QObject, public ILocalNotifications {
 public:
  DesktopNotifications();

  void Register(const NotificationChannel& channel) override { channels[channel.id] = channel; }
  int Send(const LocalNotification& notification) override;
  bool IsScheduled(int id) const override { return scheduled.Contains(id); }
  void Cancel(int id) override;

  const OrderedMap<int, LocalNotification>& Scheduled() const { return scheduled; }

  OrderedMap<QString, NotificationChannel> channels;
  QList<LocalNotification> shown;

 private:
  void Await(int id);
  void Show(int id);
  void Store() const;

  OrderedMap<int, LocalNotification> scheduled;
};
