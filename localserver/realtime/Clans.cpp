/*
 * Builds clans on top of groups, adding levels, experience and the procedures that games call. A
 * match won by a clan's member leads to AddExperience, which rewrites the group's metadata, scores
 * both leaderboards and announces a new level in the chat and by notification. The metadata is the
 * only place where a clan's experience is kept, and MetadataAt works out all the rest from it. The
 * services are held by reference and have to outlive this object.
 */
#include "localserver/realtime/Clans.h"

#include "platform/GameClock.h"

namespace server {

static constexpr qint64 levelSpan = 8000;  // experience

static JsonNode MetadataAt(qint64 experience) {
  // With 20000 experience, 20000 / 8000 is 2, so the level is 3, its thresholds are 16000 and
  // 24000, and the donation capacity is 5.
  const qint64 level = experience / levelSpan + 1;
  return JsonObject{{"group_level_info", JsonObject{{"level", level}, {"xp", experience}}},
                    {"max_elders", level + 1},
                    {"current_level_threshold", (level - 1) * levelSpan},
                    {"next_level_threshold", level * levelSpan},
                    {"group_statistics", JsonObject{{"max_donation_capacity", level + 2}}}};
}

// A clan's place stands where a group has its language.
static JsonNode AsGroup(const JsonNode& clan) {
  JsonObject group;
  // Only these keys and the location pass, so a level sent along by a player is dropped.
  for (const char* key : {"name", "description", "open", "avatar_url", "max_count"})
    group[key] = clan.Get(key);
  group["lang_tag"] = clan.Get("location");
  return group;
}

static QString GroupOf(const QString& channelId) {
  return channelId.section(u'.', 1, 1);
}

Clans::Clans(RealtimeHub& hub, Matches& matches, Notifications& notifications, Chat& chat, Groups& groups,
             Leaderboards& leaderboards)
    : notifications(notifications), chat(chat), groups(groups), leaderboards(leaderboards) {
  // Going back to the first before adding a month gives the start of the next one: 31 January
  // becomes 1 January, then 1 February. Adding a month to the 31st would land at the end of
  // February.
  const QDate today = Clock().UtcNow().date();
  leaderboards.EndOn("group_leaderboard_monthly",
                     today.addDays(1 - today.day()).addMonths(1).startOfDay(Qt::UTC));
  matches.Won.Add(this, [this](const MatchSeat& winner) {
    // The constructor's parameter hides the member of the same name, hence this->. Winners without
    // a clan are passed over.
    if (const Groups::Group* clan = this->groups.Of(winner.player.UserID))
      AddExperience(clan->record.Id, winner.player.UserID, Arenas::clanExperience);
  });
  hub.Procedure("create_group", R"({"name": "", "open": false, "max_count": 0})",
                [this](const QString& userId, const JsonNode& clan) {
                  Found(userId, clan);
                  return JsonObject();
                });
  hub.Procedure("update_group", R"({"id": "", "name": "", "open": false})",
                [this](const QString& userId, const JsonNode& clan) {
                  this->groups.Update(userId, clan["id"].ToText(),
                                      AsGroup(clan));  // the level is the server's own matter
                  return JsonObject();
                });
  hub.Procedure("send_join_request_message", R"({"channel_id": "", "content": {"TYPE": "", "DATA": ""}})",
                [this](const QString& userId, const JsonNode& call) {
                  AskToJoin(userId, call["channel_id"].ToText(), call["content"]);
                  return JsonObject();
                });
  hub.Procedure("delete_group_chat_message", R"({"channel_id": "", "message_id": ""})",
                [this](const QString& userId, const JsonNode& call) {
                  DeleteMessage(userId, call["channel_id"].ToText(), call["message_id"].ToText());
                  return JsonObject();
                });
  hub.Procedure(
      "send_group_notification",
      R"({"group_id": "", "subject": "", "content": {}, "code": 0, "sender_id": "", "persistent": false})",
      [this](const QString& userId, const JsonNode& call) {
        NotifyMembers(userId, call);
        return JsonObject();
      });
}

Groups::Group& Clans::Found(const QString& userId, const JsonNode& clan) {
  if (groups.Of(userId)) throw Refused(Refusal::AlreadyExists, "The player has a clan.");
  Groups::Group& group = groups.Create(userId, AsGroup(clan));
  // A new clan begins at level 1 with no experience.
  group.record.Metadata = AsStored(MetadataAt(0));
  return group;
}

void Clans::AskToJoin(const QString& userId, const QString& channelId, const JsonNode& content) {
  const QString groupId = GroupOf(channelId);
  // Has to be read before Join, which may change the role. The message is written only when this
  // call made the request, so asking twice doesn't repeat it.
  const bool asked = groups.RoleOf(groupId, userId) == GroupMemberStatus::JoinRequest;
  groups.Join(userId, groupId);
  if (!asked && groups.RoleOf(groupId, userId) == GroupMemberStatus::JoinRequest)
    chat.Write(channelId, userId, content);
}

void Clans::DeleteMessage(const QString& userId, const QString& channelId, const QString& messageId) {
  const ChannelMessage* message = chat.Find(channelId, messageId);
  if (!message) throw Refused(Refusal::NotFound, "Message not found.");
  // Higher ranks have lower values, so anything above Admin is refused. The writer needs no rank
  // to delete his own message.
  if (message->SenderId != userId && groups.RoleOf(GroupOf(channelId), userId) > GroupMemberStatus::Admin)
    throw Refused(Refusal::NotAllowed, "Only leaders and elders delete what others wrote.");
  chat.Remove(channelId, messageId);
}

void Clans::NotifyMembers(const QString& userId, const JsonNode& call) {
  const QString groupId = call["group_id"].ToText();
  if (groups.RoleOf(groupId, userId) > GroupMemberStatus::Admin)
    throw Refused(Refusal::NotAllowed, "Only leaders and elders speak to the whole clan.");
  // The caller is left out, as he knows what he sent.
  for (const QString& member : groups.Members(groupId))
    if (member != userId)
      notifications.Send(member, call["code"].ToInt(), call["subject"].ToText(), call["content"], userId,
                         call["persistent"].ToBool());
}

int Clans::DonationCapacity(const QString& groupId) const {
  const JsonNode metadata = JsonNode::ParseJsonString(groups.At(groupId).record.Metadata);
  // Metadata without statistics allows 1, while a clan founded here begins with 3.
  return metadata.ContainsKey("group_statistics")
             ? metadata["group_statistics"]["max_donation_capacity"].ToInt()
             : 1;
}

void Clans::AddExperience(const QString& groupId, const QString& playerId, int experience) {
  RealtimeGroup& clan = groups.At(groupId).record;
  const JsonNode before = JsonNode::ParseJsonString(clan.Metadata).Get("group_level_info");
  // A group without level info counts from 0. With 7900 before and 200 gained, 8100 gives level 2.
  const JsonNode now = MetadataAt((before ? before["xp"].ToLong() : 0) + experience);
  clan.Metadata = AsStored(now);
  const JsonNode level = now["group_level_info"]["level"];
  const JsonObject card{
      {"name", clan.Name}, {"avatar_url", clan.AvatarUrl}, {"group_level_info", now["group_level_info"]}};
  for (const char* board : {"group_leaderboard_monthly", "group_leaderboard_alltime"})
    leaderboards.Score(board, groupId, clan.Name, experience, card);
  // The experience is already stored and scored here. Only the announcements are skipped, when the
  // level is unchanged or none was known before.
  if (!before || before["level"].ToInt() == level.ToInt()) return;
  // DATA is JSON text inside the JSON message, so it is serialised separately.
  const QString data = JsonObject{{"level", level.ToText()}}.ToJsonString();
  chat.Write(Chat::OfGroup(groupId), playerId, JsonObject{{"TYPE", "GroupLevelUpData"}, {"DATA", data}});
  // The winner is told too, and no sender is named.
  for (const QString& member : groups.Members(groupId))
    notifications.Send(member, 67, "Group Level Up", JsonObject{{"group_level", level}}, {});
}

}  // namespace server
