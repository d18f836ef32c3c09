#include "realtime/notifications/NotificationSender.h"

#include "model/AccountManager.h"

QCoro::Task<> NotificationSender::NotifyFriendRemoval(QString username) {
  const auto self = connection.shared_from_this();
  const auto user = Account()->userModel;
  const JsonObject content{{"sender_small_data", ToJson(user->GetUserSmallData())}};
  const JsonObject payload{{"sender", connection.GetNakamaUserId()},
                           {"target_username", username},
                           {"subject", "Friend Removal"},
                           {"code", int(NotificationCode::FriendRemoved)},
                           {"persistent", false},
                           {"content", content}};
  GlobalLogger::Log([&] { return payload.ToJsonPrettyPrintString(); });
  GlobalLogger::Log([&] { return "party_payload.ToJsonString() " + payload.ToJsonString(); });
  const auto answer = co_await Call(connection, SendCustomNotificationRpc, payload);
  LogRefusal("Send custom notification", answer.Code);
}

QCoro::Task<> NotificationSender::NotifyGroupRemoval(QString groupId) {
  return SendGroupNotification(groupId, "Group Deleted", {}, NotificationCode::GroupDeletedByLeader,
                               connection.GetNakamaUserId(), true);
}

QCoro::Task<> NotificationSender::SendGroupNotification(QString groupId, QString subject, JsonNode body,
                                                        NotificationCode code, QString senderId,
                                                        bool persistent) {
  if (!connection.Session().IsValid()) co_return;
  const auto self = connection.shared_from_this();
  const JsonObject content{{"body", body}};
  const JsonObject payload{{"group_id", groupId}, {"subject", subject},    {"content", content},
                           {"code", int(code)},   {"sender_id", senderId}, {"persistent", persistent}};
  GlobalLogger::Log([&] { return payload.ToJsonPrettyPrintString(); });
  const auto answer = co_await Call(connection, SendGroupNotificationRpc, payload);
  LogRefusal("Send group notification", answer.Code);
}
