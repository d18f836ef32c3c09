#include "realtime/social/ClanMembers.h"

QCoro::Task<ClanMembers::Members> ClanMembers::GetGroupMembersList(QString groupID,
                                                                   GroupMemberStatus groupMemberStatus,
                                                                   QString cursor) {
  const auto self = connection.shared_from_this();
  std::optional<int> state;
  if (groupMemberStatus != GroupMemberStatus::None) state = int(groupMemberStatus);
  Members members;
  do {
    const GroupUserList page =
        co_await connection.Client()->ListGroupUsersAsync(connection.Session(), groupID, state, 100, cursor);
    members += page.GroupUsers;
    cursor = page.GroupUsers.isEmpty() ? QString() : page.Cursor;
  } while (!cursor.isEmpty());
  const Members all = members;
  co_return all;
}

QCoro::Task<QStringList> ClanMembers::GetOnlineGroupUsers(RealtimeGroup apiGroup) {
  const auto self = connection.shared_from_this();
  const Members members = co_await GetGroupMembersList(apiGroup.Id, GroupMemberStatus::None);
  QStringList online;
  for (const GroupUser& member : members) {
    if (!IsMember(member.State)) continue;
    if (member.User.Online) online += member.User.Username;
    if (member.User.Id == connection.GetNakamaUserId()) clan.selfGroupState = GroupMemberStatus(member.State);
  }
  const QStringList names = online;
  co_return names;
}

// Another elder may have answered him meanwhile.
QCoro::Task<bool> ClanMembers::IsAsking(QString userID) {
  if (!clan.group) co_return false;
  const Members asking = co_await GetGroupMembersList(clan.GroupId(), GroupMemberStatus::JoinRequest);
  co_return std::ranges::any_of(asking, [&](const GroupUser& user) { return user.User.Id == userID; });
}

// Any member can write a request in somebody's name. It is believed where the server lists him as asking; but
// a server needn't list who asks.
QCoro::Task<bool> ClanMembers::IsForgedRequest(QString userID, QString writerID) {
  const Members listed = co_await GetGroupMembersList(clan.GroupId(), GroupMemberStatus::None);
  const bool isAsking = std::ranges::any_of(listed, [&](const auto& user) { return user.User.Id == userID; });
  co_return !isAsking && std::ranges::any_of(listed, [&](const auto& user) {
    return user.User.Id == writerID && IsMember(user.State);
  });
}

QCoro::Task<bool> ClanMembers::AcceptJoinRequestToGroup(QString userID, QString writerID) {
  const auto self = connection.shared_from_this();
  if (!clan.group) co_return false;
  const bool isTaken = co_await clans.UserHasAnyGroup(userID);
  if (isTaken) co_return false;
  const bool isForged = co_await IsForgedRequest(userID, writerID);
  if (isForged) co_return false;
  co_return co_await Act("add", userID);
}

QCoro::Task<> ClanMembers::RejectJoinRequestToGroup(QString userID) {
  const auto self = connection.shared_from_this();
  const bool isAsking = co_await IsAsking(userID);
  if (isAsking) co_await KickMember(userID);
}

QCoro::Task<bool> ClanMembers::PromotePlayer(QString userID) {
  const auto self = connection.shared_from_this();
  if (!clan.group) co_return false;
  const Members elders = co_await GetGroupMembersList(clan.GroupId(), GroupMemberStatus::Admin);
  if (elders.size() >= clan.GroupStorageStatistics.MaxElders) co_return false;
  co_return co_await Act("promote", userID);
}

QCoro::Task<bool> ClanMembers::Act(QString action, QString userID) {
  const auto self = connection.shared_from_this();
  if (!clan.group) co_return false;
  const QStringList users{userID};
  co_await connection.Client()->GroupActionAsync(connection.Session(), clan.GroupId(), action, users);
  co_return true;
}
