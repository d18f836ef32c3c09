#include "realtime/social/ClanDirectory.h"

#include "model/GameConfigurationManager.h"
#include "services/texts/UtilityService.h"

// What is meant as it is written, in a name that the server reads as a pattern.
static QString Literal(QString name) {
  return name.replace('\\', "\\\\").replace('%', "\\%").replace('_', "\\_");
}

// Some servers drop a "%" at the beginning and find only names that begin with the term: those that hold it
// further on are asked for apart.
QCoro::Task<QList<RealtimeGroup>> ClanDirectory::SearchForGroups(QString searchTerm) {
  const auto self = connection.shared_from_this();
  Clans found;
  GroupFilter filter;
  filter.Limit = 30;
  for (const char* before : {"%", "_%"}) {
    filter.Name = before + Literal(searchTerm) + '%';
    const GroupList page = co_await connection.Client()->ListGroupsAsync(connection.Session(), filter);
    for (const RealtimeGroup& clan : page.Groups) found[clan.Id] = clan;
  }
  const QList<RealtimeGroup> first = found.Values().mid(0, filter.Limit);
  co_return first;
}

QCoro::Task<QList<RealtimeGroup>> ClanDirectory::GetRandomGroups(int resultCount) {
  const auto self = connection.shared_from_this();
  if (!connection.Session().IsValid()) co_return QList<RealtimeGroup>();
  Clans found;
  GroupFilter filter;
  filter.Open = true;
  filter.Members = GameConfigurationManager::DefaultGroupSize - 1;
  co_await AddPages(filter, found);
  // Some servers take the number of members exactly, and some answer with the clans that are not open.
  filter.Members.reset();
  filter.Open.reset();
  if (found.Size() < resultCount) co_await AddPages(filter, found);
  QList<RealtimeGroup> suggestions = found.Values();
  const QList<RealtimeGroup> chosen = UtilityService::ShuffleList(suggestions).mid(0, resultCount);
  co_return chosen;
}

// Three at most. A clan may move from one to the next.
QCoro::Task<> ClanDirectory::AddPages(GroupFilter filter, Clans& found) {
  for (int page = 0; page < 3; ++page) {
    const GroupList clans = co_await connection.Client()->ListGroupsAsync(connection.Session(), filter);
    for (const RealtimeGroup& clan : clans.Groups) {
      const bool hasRoom = filter.Members || clan.EdgeCount < clan.MaxCount;
      if (clan.Open && hasRoom && !found.Contains(clan.Id)) found[clan.Id] = clan;
    }
    filter.Cursor = clans.Cursor;
    if (filter.Cursor.isEmpty()) break;
  }
}

QCoro::Task<bool> ClanDirectory::GroupNameExists(QString name) {
  const auto self = connection.shared_from_this();
  GroupFilter filter;
  filter.Name = Literal(name);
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
