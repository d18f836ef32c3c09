#pragma once

#include "realtime/NakamaConnection.h"
#include "realtime/notifications/AlertNotificationItemData.h"
#include "realtime/party/PartyInvite.h"

// The notifications that the server keeps for the player, and what the notifications popup lists of them.
class StoredNotifications {
 public:
  explicit StoredNotifications(NakamaConnection& connection) : connection(connection) {}

  // By notification id.
  OrderedMap<QString, PartyInviteData> receivedPartyInviteDictionary;
  OrderedMap<QString, AlertNotificationItemData> receivedAlertsDictionary;

  // All that wait on the server use these; an error of the server fails them.
  QCoro::Task<QList<RealtimeNotification>> GetListOfNotifications(int pageSize, int maxNotifications);
  QCoro::Task<> FetchPartyInviteNotifications(int pageSize);
  QCoro::Task<> DeleteNotificationId(QString notificationId);
  QCoro::Task<> DeleteNotificationIds(QStringList notificationIds);

  // The newest that the player has seen in the popup: a notification, and a friend request by the realtime
  // user name of who sent it.
  static QString LastSeenInviteNotificationId();
  static void SetLastSeenInviteNotificationId(const QString& id);
  static QString LastSeenFriendRequestNotificationId();
  static void SetLastSeenFriendRequestNotificationId(const QString& username);

 private:
  NakamaConnection& connection;
};
