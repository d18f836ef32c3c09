#include "realtime/notifications/LiveNotifications.h"

#include "model/EventBroker.h"
#include "realtime/NakamaManager.h"
#include "realtime/notifications/NotificationReactions.h"

LiveNotifications::LiveNotifications(NakamaManager& nakama) : nakama(nakama) {
  nakama.OnNewSocket([this](NakamaSocket& socket, QObject* owner) {
    socket.ReceivedNotification.Add(
        owner, [this](const RealtimeNotification& notification) { OnReceivedNotification(notification); });
  });
}

void LiveNotifications::OnReceivedNotification(const RealtimeNotification& notification) {
  Launch("a notification", Handle(notification));
}

QCoro::Task<> LiveNotifications::Handle(RealtimeNotification notification) {
  const auto self = nakama.shared_from_this();
  const bool isSettled = co_await ReactTo(nakama, notification, false);
  if (isSettled) co_await nakama.DeleteNotificationId(notification.Id);
  if (NotificationCode(notification.Code) != NotificationCode::MessageReceivedFromUserX)
    Events()->CallReceivedNotification();
}
