/*
 * Schedules the local reminders and forgets some of them once they arrive. Each public method for
 * a kind adds its texts and its own stored id, then calls the private Register, which lets
 * ScheduleAndroidNotification cancel the old reminder and send the new one, and stores the id that
 * comes back. Times are given by the server's clock and converted by OnThisDevice just before
 * sending. The constructor registers the channel first, since the reminders are sent to it.
 */
#include "services/device/NotificationManager.h"

#include "model/Edition.h"
#include "model/GameConfigurationManager.h"
#include "platform/GameClock.h"
#include "platform/Settings.h"
#include "services/texts/UtilityService.h"

NotificationManager::NotificationManager(std::shared_ptr<ILocalNotifications> notifications)
    : notifications(std::move(notifications)) {
  // Inside this body the name notifications means the parameter, which has been moved from; the
  // method reaches the member.
  InitAndroidNotifications();
}

void NotificationManager::InitAndroidNotifications() {
  // The id channel_id must match the one that ScheduleAndroidNotification sends with.
  notifications->Register(
      {"channel_id", "Default Channel", "Generic notifications", "Main", "Main notifications", 4});
  notifications->Received.Add(this, [this](int id, const LocalNotification& notification) {
    OnAndroidNotificationReceived(id, notification);
  });
}

// Looked up when the reminder is scheduled, so it keeps the language of that moment even if the
// player changes it later.
static QString Text(const QString& key) {
  return Texts()->GetGeneralLocalizedString(key);
}

void NotificationManager::RegisterDayOneNotification(const QDateTime& fireTime) {
  Register(Settings::DayOneReminder, fireTime, Text("come_play_notif") + " 🎲",
           Text("prizes_waiting_notif") + " ☸️💰📺");
}

void NotificationManager::RegisterDayThreeNotification(const QDateTime& fireTime) {
  Register(Settings::DayThreeReminder, fireTime, " 👨 " + Text("new_friend_notif") + " 👨👩👧👦🎲",
           Text("prizes_waiting_notif") + " 👨👩👧👦");
}

void NotificationManager::RegisterDaySevenNotification(const QDateTime& fireTime) {
  Register(Settings::DaySevenReminder, fireTime, " " + Text("match_request_notif") + " 🎲📥",
           " " + Text("come_back_notif") + " 📤🎲");
}

void NotificationManager::RegisterLuckyWheelNotification(const QDateTime& fireTime) {
  Register(Settings::LuckyWheelReminder, fireTime, Text("free_luckywheel_notif") + " 💸☸️",
           Text("spin_luckywheel_notif") + " 🎡");
}

void NotificationManager::RegisterMonthlyLeaderboardNotification(const QDateTime& fireTime) {
  Register(Settings::MonthlyLeaderboardReminder, fireTime, Text("monthly_ranking_start_notif") + " 🌙🕛",
           " " + Text("cool_reward_notif") + " 🏃💎");
}

void NotificationManager::RegisterWeeklyLeaderboardNotification(const QDateTime& fireTime) {
  Register(Settings::WeeklyLeaderboardReminder, fireTime,
           Text("weekly_ranking_start_notif") + " 7️⃣ 🕛", Text("got_beated_notif") + " 🏃😲");
}

void NotificationManager::RegistercashRewardStartNotification(const QDateTime& fireTime) {
  Register(Settings::CashRewardStartReminder, fireTime, "🎪 " + Text("cashreward_began_notif") + " 🎪",
           Text("got_any_rewards_notif"));
}

void NotificationManager::RegistercashReward7Notification(const QDateTime& fireTime) {
  Register(Settings::CashReward7Reminder, fireTime, "⏰ " + Text("one_week_notif") + " ⏰",
           Text("win_chance_notif") + " 🎯");
}

void NotificationManager::RegistercashReward3Notification(const QDateTime& fireTime) {
  Register(Settings::CashReward3Reminder, fireTime, "🥵🔥" + Text("hot_competition_notif") + " 🔥🥵",
           Text("giving_price_3days_notif") + "🎁");
}

void NotificationManager::RegistercashReward1Notification(const QDateTime& fireTime) {
  Register(Settings::CashReward1Reminder, fireTime,
           "🤼♂️" + Text("fight_over_price_notif") + "🤼♂️",
           Text("winner_reward_condition_notif") + "🥇🏆");
}

void NotificationManager::RegistercashBoosterNotification(const QDateTime& fireTime) {
  Register(Settings::CashBoosterReminder, fireTime, "🚀 " + Text("its_time_notif"),
           Text("use_booster_notif") + " ⏳✨");
}

void NotificationManager::RegisterDailyLoginRewardNotification(const QDateTime& fireTime) {
  Register(Settings::DailyLoginRewardReminder, fireTime, Text("daily_reward_ready_notif") + " ⏰",
           Text("daily_login_reward_ready_notif") + " 🎁💰");
}

void NotificationManager::RegisterDonationCooldownNotification(const QDateTime& fireTime) {
  Register(Settings::DonationCooldownReminder, fireTime, Text("donation_ready_notif_title") + " ⏰",
           Text("donation_ready_notif_text") + " 🎁");
}

void NotificationManager::Register(const Setting<int>& storedId, const QDateTime& fireTime,
                                   const QString& title, const QString& text) {
  // The stored id is what lets a new reminder find the old one. It must be overwritten with the id
  // just sent, or the next call could not cancel this reminder.
  const int currentId = KeyValueStore::Instance().Get(storedId);
  KeyValueStore::Instance().Set(storedId, ScheduleAndroidNotification(currentId, fireTime, title, text));
}

// The system goes by the device's clock, which may be wrong.
static qint64 OnThisDevice(const QDateTime& moment) {
  // Only the wait is taken from the server's clock. With 12:00 on the server, 12:10 on the device
  // and a reminder due at 13:00, the wait is one hour and the device gets 13:10. A moment already
  // past gives a negative wait and so a time in the past.
  const qint64 wait = Configuration()->GetCurrentServerTimeUtc().msecsTo(moment);
  return Clock().UtcNow().addMSecs(wait).toSecsSinceEpoch();
}

int NotificationManager::ScheduleAndroidNotification(int currentId, const QDateTime& fireTime,
                                                     const QString& title, const QString& text) {
  // Cancels before sending, so that two reminders of a kind don't wait together; an id that is no
  // longer scheduled is left alone.
  if (notifications->IsScheduled(currentId)) notifications->Cancel(currentId);
  return notifications->Send(
      {title, text, "icon_small", GetLargeIconName(), "channel_id", OnThisDevice(fireTime)});
}

QString NotificationManager::GetLargeIconName() {
  switch (CurrentEdition()) {
    case Edition::Foreign:
      return "icon_large_foreign";
    case Edition::Publisher:
      return "icon_large_quenda";
    default:
      return "icon_large_domestic";
  }
}

void NotificationManager::OnAndroidNotificationReceived(int id, const LocalNotification& notification) {
  KeyValueStore& store = KeyValueStore::Instance();
  // Only these three ids are reset on arrival. The other kinds keep theirs until the next
  // Register, where IsScheduled tells whether there is still something to cancel.
  for (const auto& storedId :
       {Settings::DayOneReminder, Settings::DayThreeReminder, Settings::DaySevenReminder}) {
    if (store.Get(storedId) != id) continue;
    store.Set(storedId, -1);
    break;
  }
  // One arg call with four strings fills all places in a single pass, so a %1 within a title or
  // text isn't taken for a placeholder.
  GlobalLogger::Log(
      QStringLiteral("Notification received : %1\n\n Notification received: \n .Title: %2\n .Body: %3\n "
                     ".Channel: %4")
          .arg(QString::number(id), notification.title, notification.text, notification.channel));
}
