/*
 * Declares the scheduler of local reminders: a public method for each kind, which all end in the
 * private Register, and the scheduling step below it. Arrivals come back through a listener that
 * the constructor adds.
 */
#pragma once

#include "platform/ILocalNotifications.h"
#include "platform/KeyValueStore.h"
#include "platform/ServiceLocator.h"

// Reminds players who are away. Of each kind at most one reminder is ahead: a new one takes its place, also
// after another start. Its moment is told by the server's clock.
class NotificationManager : public QObject, public IService {
 public:
  explicit NotificationManager(std::shared_ptr<ILocalNotifications> notifications);

  // fireTime may be in any time zone, since the wait is computed with msecsTo, which compares
  // moments and not clock faces.
  void RegisterDayOneNotification(const QDateTime& fireTime);
  void RegisterDayThreeNotification(const QDateTime& fireTime);
  void RegisterDaySevenNotification(const QDateTime& fireTime);
  void RegisterLuckyWheelNotification(const QDateTime& fireTime);
  void RegisterMonthlyLeaderboardNotification(const QDateTime& fireTime);
  void RegisterWeeklyLeaderboardNotification(const QDateTime& fireTime);
  void RegistercashRewardStartNotification(const QDateTime& fireTime);
  void RegistercashReward7Notification(const QDateTime& fireTime);
  void RegistercashReward3Notification(const QDateTime& fireTime);
  void RegistercashReward1Notification(const QDateTime& fireTime);
  void RegistercashBoosterNotification(const QDateTime& fireTime);
  void RegisterDailyLoginRewardNotification(const QDateTime& fireTime);
  void RegisterDonationCooldownNotification(const QDateTime& fireTime);

  // Gives back the new reminder's id but doesn't store it; a caller other than Register must keep
  // it to replace the reminder.
  int ScheduleAndroidNotification(int currentId, const QDateTime& fireTime, const QString& title,
                                  const QString& text);
  static QString GetLargeIconName();

 private:
  void InitAndroidNotifications();
  void OnAndroidNotificationReceived(int id, const LocalNotification& notification);
  // storedId names the entry that holds the id, not the id itself; two kinds that shared an entry
  // would cancel each other's reminders.
  void Register(const Setting<int>& storedId, const QDateTime& fireTime, const QString& title,
                const QString& text);

  const std::shared_ptr<ILocalNotifications> notifications;
};
