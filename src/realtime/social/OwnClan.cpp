#include "realtime/social/OwnClan.h"

#include "platform/GlobalLogger.h"
#include "realtime/social/ClanDirectory.h"

QCoro::Task<bool> OwnClan::HasGroup() {
  const auto self = connection.shared_from_this();
  QString cursor;
  do {
    const UserGroupList page = co_await connection.Client()->ListUserGroupsAsync(
        connection.Session(), connection.GetNakamaUserId(), {}, 100, cursor);
    for (const UserGroup& clan : page.UserGroups) {
      if (!IsMember(clan.State)) continue;
      Adopt(clan.Group);
      co_await JoinGroupChat(clan.Group);
      selfGroupState = GroupMemberStatus(clan.State);
      ClanRead.Raise();
      co_return true;
    }
    cursor = page.Cursor;
  } while (!cursor.isEmpty());
  ResetGroup();
  co_return false;
}

QCoro::Task<RealtimeChannel> OwnClan::JoinGroupChat(RealtimeGroup apiGroup) {
  const auto self = connection.shared_from_this();
  const RealtimeChannel channel = co_await chats.JoinChat(apiGroup.Id, ChannelType::Group);
  groupChatChannelId = channel.Id;
  GlobalLogger::Log("JoinGroupChat: " + groupChatChannelId);
  co_return channel;
}

void OwnClan::Adopt(const RealtimeGroup& clan) {
  group = clan;
  GroupStorageStatistics = ::GroupStorageStatistics(clan);
}

void OwnClan::ResetGroup() {
  group.reset();
  groupChatChannelId = QString();
  selfGroupState = GroupMemberStatus::None;
}
