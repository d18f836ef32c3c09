#include "localserver/realtime/PlayerCalls.h"

namespace server {

PlayerCalls::PlayerCalls(RealtimeHub& hub, Users& users, Notifications& notifications)
    : users(users), notifications(notifications) {
  hub.RawProcedure("get_time", [](const QString&, const JsonNode&) {
    return JsonObject{{"time", QDateTime::currentSecsSinceEpoch()}};
  });
  hub.Procedure("send_custom_notification", [this](const QString& userId, const JsonNode& call) {
    return Notify(userId, call, call["code"].ToInt(), call["subject"].ToText(), call["persistent"].ToBool());
  });
  hub.Procedure("send_party_invite", [this](const QString& userId, const JsonNode& call) {
    return Notify(userId, call, 100, "Party Invite", true);
  });
  hub.Procedure("update_user_metadata", [this](const QString& userId, const JsonNode& call) {
    RealtimeUser& user = this->users.At(userId);
    JsonObject metadata;
    for (const auto& [key, value] : call["metadata"].Members()) metadata[key] = value;
    const JsonNode donations = JsonNode::ParseJsonString(user.Metadata).Get("donation_statistics");
    if (donations) metadata["donation_statistics"] = donations;  // the server counts them
    user.Metadata = AsStored(metadata);
    user.UpdateTime = Now();
    return JsonObject();
  });
}

JsonNode PlayerCalls::Notify(const QString& userId, const JsonNode& call, int code, const QString& subject,
                             bool persistent) {
  const RealtimeUser* target = users.Named(call["target_username"].ToText());
  if (!target) throw Refused(Refusal::NotFound, "User not found.");
  notifications.Send(target->Id, code, subject, call["content"], userId, persistent);
  return JsonObject();
}

}  // namespace server
