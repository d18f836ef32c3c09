#include "realtime/social/ClanSettings.h"

#include "model/GameConfigurationManager.h"
#include "platform/Pause.h"

using Status = GroupSettingOpsStatus;

// Nothing written is an empty text: the server takes no null for one.
static JsonNode Text(const QString& text) {
  return text.isNull() ? QStringLiteral("") : text;
}

static Status StatusOf(int code) {
  return code / 100 == 2 ? Status::Success : Status::NakamaRPCError;
}

QCoro::Task<Status> ClanSettings::WhyNotCreate(QString name) {
  const auto self = connection.shared_from_this();
  if (!connection.Session().IsValid()) co_return Status::sessionNull;
  try {
    const bool isMember = co_await clan.HasGroup();  // perhaps of the very clan that has the name
    if (isMember) co_return Status::AlreadyHasGroup;
    const bool isTaken = co_await clans.GroupNameExists(name);
    if (isTaken) co_return Status::NameConflict;
  } catch (const std::exception& error) {
    GlobalLogger::LogException("creating a clan", error);
    co_return Status::NakamaRPCError;
  }
  co_return Status::Success;
}

QCoro::Task<Status> ClanSettings::CreateGroup(QString name, QString description, QString groupLocation,
                                              bool open, QString avatar) {
  const auto self = connection.shared_from_this();
  const Status refusal = co_await WhyNotCreate(name);
  if (refusal != Status::Success) co_return refusal;
  const JsonObject settings{{"owner_id", connection.GetNakamaUserId()},
                            {"name", name},
                            {"description", Text(description)},
                            {"location", groupLocation},
                            {"open", open},
                            {"avatar_url", avatar},
                            {"max_count", GameConfigurationManager::DefaultGroupSize}};
  const int code = co_await Change(CreateGroupRpc, settings, "Create group");
  const bool isFounded = code == 0 && clan.group;  // there was none before
  co_return isFounded ? Status::Success : StatusOf(code);
}

// What the server's procedures keep there, and would lose.
static JsonObject LevelMetadata(const RealtimeGroup& group) {
  JsonObject kept;
  try {
    const auto metadata = FromJsonText<JsonNode>(group.Metadata);
    for (const char* key :
         {"group_level_info", "max_elders", "current_level_threshold", "next_level_threshold"})
      kept.Add(key, metadata[key]);
  } catch (const std::exception& error) {
    GlobalLogger::LogWarning("Group Level Info doesn't exist in group's metadata !!!");
    GlobalLogger::LogException("a clan's metadata", error);
  }
  return kept;
}

QCoro::Task<Status> ClanSettings::UpdateGroup(QString name, QString description, QString groupLocation,
                                              bool open, QString avatar) {
  const auto self = connection.shared_from_this();
  if (!connection.Session().IsValid()) co_return Status::sessionNull;
  if (!clan.group) co_return Status::NakamaRPCError;
  const JsonObject settings{{"id", clan.GroupId()},
                            {"owner_id", connection.GetNakamaUserId()},
                            {"name", name},
                            {"description", Text(description)},
                            {"location", groupLocation},
                            {"open", open},
                            {"avatar_url", avatar},
                            {"metadata", LevelMetadata(*clan.group)}};
  co_return StatusOf(co_await Change(UpdateGroupRpc, settings, "update group"));
}

static QCoro::Task<bool> LookUp(OwnClan& clan) {
  try {
    co_await clan.HasGroup();
    co_return true;
  } catch (const std::exception& error) {
    GlobalLogger::LogException("the own clan", error);
  }
  co_return false;
}

QCoro::Task<int> ClanSettings::Change(ServerRpc<NoRecord> rpc, JsonObject settings, const char* what) {
  GlobalLogger::Log([&] { return settings.ToJsonPrettyPrintString(); });
  const auto answer = co_await Call(connection, rpc, settings);
  LogRefusal(what, answer.Code);
  for (const double pause : {0, 1, 3}) {  // a line that lost the answer may lose this one, too
    co_await Pause(pause);
    const bool isKnown = co_await LookUp(clan);
    if (isKnown) break;
  }
  co_return answer.Code;
}

// Its members can't be told once it is gone.
QCoro::Task<> ClanSettings::DeleteGroup(QString groupId) {
  const auto self = connection.shared_from_this();
  co_await notices.NotifyGroupRemoval(groupId);
  co_await connection.Client()->DeleteGroupAsync(connection.Session(), groupId);
  clan.ResetGroup();
}

QCoro::Task<> ClanSettings::DeleteGroupChatMessage(QString channelId, QString messageId) {
  const JsonObject message{{"channel_id", channelId}, {"message_id", messageId}};
  const auto answer = co_await Call(connection, DeleteGroupChatMessageRpc, message);
  LogRefusal("Delete group chat message", answer.Code);
}
