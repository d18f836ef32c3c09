#pragma once

#include <QSet>

#include "realtime/notifications/AlertNotificationItemData.h"
#include "realtime/party/PartyInvite.h"
#include "realtime/social/Friends.h"

// The notifications that the server keeps for the player, and what the notifications popup lists of them.
class StoredNotifications {
 public:
  StoredNotifications(NakamaConnection& connection, const Friends& friends)
      : connection(connection), friends(friends) {}

  // By notification id.
  OrderedMap<QString, PartyInviteData> receivedPartyInviteDictionary;
  OrderedMap<QString, AlertNotificationItemData> receivedAlertsDictionary;
  // Those that the server may forget. Until it does, they are listed again, but never shown again.
  QSet<QString> settledNotifications;

  bool IsForged(const PartyInviteData& invitation) const;  // friends invite in their own name only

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
  const Friends& friends;
};
