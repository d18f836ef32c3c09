#include "localserver/realtime/PlayerCalls.h"

#include "localserver/Time.h"

namespace server {

PlayerCalls::PlayerCalls(RealtimeHub& hub, Users& users, Notifications& notifications)
    : users(users), notifications(notifications) {
  hub.RawProcedure("get_time", [](const QString&, const JsonNode&) {
    return JsonObject{{"time", UnixTime()}};
  });
  hub.Procedure(
      "send_custom_notification",
      R"({"sender": "", "target_username": "", "subject": "", "code": 0, "persistent": false, "content": {}})",
      [this](const QString& userId, const JsonNode& call) {
        return Notify(userId, call, call["code"].ToInt(), call["subject"].ToText(),
                      call["persistent"].ToBool());
      });
  hub.Procedure(
      "send_party_invite",
      R"({"sender": "", "target_username": "", "content": {"party_id": "", "sender_small_data": {}, "arena_type": 0, "bet_amount": 0, "arena_id": 0}})",
      [this](const QString& userId, const JsonNode& call) {
        return Notify(userId, call, 100, "Party Invite", true);
      });
  hub.Procedure("update_user_metadata", R"({"user_id": "", "target_username": "", "metadata": {}})",
                [this](const QString& userId, const JsonNode& call) {
                  CheckCaller(userId, call["user_id"]);
                  RealtimeUser& user = this->users.At(userId);
                  JsonObject metadata = CopyOf(call["metadata"]);
                  const JsonNode donations =
                      JsonNode::ParseJsonString(user.Metadata).Get("donation_statistics");
                  if (donations) metadata["donation_statistics"] = donations;  // the server counts them
                  user.Metadata = AsStored(metadata);
                  user.UpdateTime = Now();
                  return JsonObject();
                });
}

void PlayerCalls::CheckCaller(const QString& userId, const JsonNode& named) {
  if (named.ToText() != userId) throw Refused(Refusal::NotAllowed, "Nobody speaks for another.");
}

JsonNode PlayerCalls::Notify(const QString& userId, const JsonNode& call, int code, const QString& subject,
                             bool persistent) {
  CheckCaller(userId, call["sender"]);
  const RealtimeUser* target = users.Named(call["target_username"].ToText());
  if (!target) throw Refused(Refusal::NotFound, "User not found.");
  notifications.Send(target->Id, code, subject, call["content"], userId, persistent);
  return JsonObject();
}

}  // namespace server
