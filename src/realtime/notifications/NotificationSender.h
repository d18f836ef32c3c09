#pragma once

#include "realtime/ServerRpcs.h"
#include "realtime/notifications/NotificationCode.h"

// What the player's client has the server tell others. A failure is only logged.
class NotificationSender {
 public:
  explicit NotificationSender(NakamaConnection& connection) : connection(connection) {}

  QCoro::Task<> NotifyFriendRemoval(QString username);  // the former friend's, on the realtime server
  QCoro::Task<> NotifyGroupRemoval(QString groupId);    // before the clan is deleted
  QCoro::Task<> SendGroupNotification(QString groupId, QString subject, JsonNode body, NotificationCode code,
                                      QString senderId, bool persistent);

 private:
  NakamaConnection& connection;
};
