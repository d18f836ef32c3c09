#include "realtime/notifications/NotificationContent.h"

JsonNode ContentOf(const RealtimeNotification& notification) {
  return FromJsonText<JsonNode>(notification.Content);
}

PartyInviteData ReadPartyInvite(const RealtimeNotification& notification) {
  const JsonNode content = ContentOf(notification);
  return {.partyId = content["party_id"].ToText(),
          .senderUserSmallData = FromJson<UserSmallData>(content["sender_small_data"]),
          .notificationCreateTime = notification.CreateTime,
          .notificationId = notification.Id,
          .notificationSenderId = notification.SenderId,
          .arena = FromJson<Arena_Type>(content["arena_type"]),
          .betAmount = content["bet_amount"].ToLong(),
          .arenaId = content["arena_id"].ToInt()};
}

AlertNotificationItemData ReadAlert(const RealtimeNotification& notification) {
  const JsonNode content = ContentOf(notification);
  GlobalLogger::Log([&] { return content.ToJsonPrettyPrintString(); });
  return {notification.Id, NotificationCode(notification.Code), content["rank"].ToInt()};
}
