#include "realtime/notifications/StoredNotifications.h"

#include "platform/Settings.h"
#include "realtime/notifications/NotificationContent.h"

static constexpr int deletedAtOnce = 100;

QCoro::Task<QList<RealtimeNotification>> StoredNotifications::GetListOfNotifications(int pageSize,
                                                                                     int maxNotifications) {
  const auto self = connection.shared_from_this();
  QList<RealtimeNotification> read;
  QString cursor;
  do {
    const NotificationList page =
        co_await connection.Client()->ListNotificationsAsync(connection.Session(), pageSize, cursor);
    if (page.Notifications.isEmpty()) break;
    read += page.Notifications.mid(0, maxNotifications - read.size());
    cursor = page.CacheableCursor;
  } while (read.size() < maxNotifications && !cursor.isEmpty());
  const auto all = std::move(read);  // what is returned must be const
  co_return all;
}

bool StoredNotifications::IsForged(const PartyInviteData& invitation) const {
  return friends.IsSomebodyElse(invitation.notificationSenderId,
                                invitation.senderUserSmallData.RealtimeName());
}

QCoro::Task<> StoredNotifications::FetchPartyInviteNotifications(int pageSize) {
  const auto self = connection.shared_from_this();
  receivedPartyInviteDictionary.Clear();
  const QList<RealtimeNotification> stored = co_await GetListOfNotifications(pageSize, 1000);
  for (const RealtimeNotification& notification : stored) {
    const bool isInvitation = NotificationCode(notification.Code) == NotificationCode::PartyInvite;
    if (!isInvitation || settledNotifications.contains(notification.Id)) continue;
    Guarded("a stored invitation", [&] {
      const PartyInviteData invitation = ReadPartyInvite(notification);
      if (!IsForged(invitation)) receivedPartyInviteDictionary[notification.Id] = invitation;
    });
  }
}

QCoro::Task<> StoredNotifications::DeleteNotificationId(QString notificationId) {
  return DeleteNotificationIds({notificationId});
}

QCoro::Task<> StoredNotifications::DeleteNotificationIds(QStringList notificationIds) {
  const auto self = connection.shared_from_this();
  for (int first = 0; first < notificationIds.size(); first += deletedAtOnce) {
    const QStringList ids = notificationIds.mid(first, deletedAtOnce);
    co_await connection.Client()->DeleteNotificationsAsync(connection.Session(), ids);
    for (const QString& id : ids) settledNotifications += id;  // a list may be on its way still
  }
}

static void Store(const Setting<QString>& setting, const QString& value) {
  KeyValueStore::Instance().Set(setting, value.isNull() ? QStringLiteral("") : value);
}

QString StoredNotifications::LastSeenInviteNotificationId() {
  return KeyValueStore::Instance().Get(Settings::LastSeenNotificationId);
}

void StoredNotifications::SetLastSeenInviteNotificationId(const QString& id) {
  Store(Settings::LastSeenNotificationId, id);
}

QString StoredNotifications::LastSeenFriendRequestNotificationId() {
  return KeyValueStore::Instance().Get(Settings::LastSeenFriendRequest);
}

void StoredNotifications::SetLastSeenFriendRequestNotificationId(const QString& username) {
  Store(Settings::LastSeenFriendRequest, username);
}
