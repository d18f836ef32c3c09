#include "realtime/social/ClanDirectory.h"

#include "model/GameConfigurationManager.h"
#include "services/texts/UtilityService.h"

QCoro::Task<QList<RealtimeGroup>> ClanDirectory::SearchForGroups(QString searchTerm) {
  const auto self = connection.shared_from_this();
  GroupFilter filter;
  filter.Name = '%' + searchTerm + '%';
  filter.Limit = 30;
  const GroupList found = co_await connection.Client()->ListGroupsAsync(connection.Session(), filter);
  co_return found.Groups;
}

QCoro::Task<QList<RealtimeGroup>> ClanDirectory::GetRandomGroups(int resultCount) {
  const auto self = connection.shared_from_this();
  if (!connection.Session().IsValid()) co_return QList<RealtimeGroup>();
  GroupFilter filter;
  filter.Members = GameConfigurationManager::DefaultGroupSize - 1;
  filter.Open = true;
  OrderedMap<QString, RealtimeGroup> found;  // a clan may move from one page to the next
  for (int page = 0; page < 3; ++page) {
    const GroupList clans = co_await connection.Client()->ListGroupsAsync(connection.Session(), filter);
    for (const RealtimeGroup& clan : clans.Groups)
      if (!found.Contains(clan.Id)) found[clan.Id] = clan;
    filter.Cursor = clans.Cursor;
    if (filter.Cursor.isEmpty()) break;
  }
  QList<RealtimeGroup> suggestions = found.Values();
  const QList<RealtimeGroup> chosen = UtilityService::ShuffleList(suggestions).mid(0, resultCount);
  co_return chosen;
}

QCoro::Task<bool> ClanDirectory::GroupNameExists(QString name) {
  const auto self = connection.shared_from_this();
  GroupFilter filter;
  filter.Name = name;
  filter.Limit = 1;
  const GroupList found = co_await connection.Client()->ListGroupsAsync(connection.Session(), filter);
  co_return !found.Groups.isEmpty();
}

QCoro::Task<QList<UserGroup>> ClanDirectory::GetAllMemberGroupsForUserAsync(QString targetUserId, int limit) {
  const auto self = connection.shared_from_this();
  QList<UserGroup> memberships;
  QString cursor;
  do {
    const UserGroupList page = co_await connection.Client()->ListUserGroupsAsync(
        connection.Session(), targetUserId, {}, limit, cursor);
    for (const UserGroup& clan : page.UserGroups)
      if (clan.State != int(GroupMemberStatus::JoinRequest)) memberships += clan;
    cursor = page.Cursor;
  } while (!cursor.isEmpty());
  const QList<UserGroup> all = memberships;
  co_return all;
}

QCoro::Task<bool> ClanDirectory::UserHasAnyGroup(QString userId) {
  const QList<UserGroup> memberships = co_await GetAllMemberGroupsForUserAsync(userId, 100);
  co_return !memberships.isEmpty();
}
