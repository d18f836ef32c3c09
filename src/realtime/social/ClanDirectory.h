#pragma once

#include "model/GroupMemberStatus.h"
#include "realtime/NakamaConnection.h"

inline bool IsMember(int state) {  // and not only one who asked to join
  return state >= int(GroupMemberStatus::SuperAdmin) && state <= int(GroupMemberStatus::Member);
}

// The clans there are, and who is in which.
class ClanDirectory {
 public:
  explicit ClanDirectory(NakamaConnection& connection) : connection(connection) {}

  QCoro::Task<QList<RealtimeGroup>> SearchForGroups(QString searchTerm);
  // Open ones with a free place, shuffled.
  QCoro::Task<QList<RealtimeGroup>> GetRandomGroups(int resultCount);
  QCoro::Task<bool> GroupNameExists(QString name);

  // Without those that the user only asked to join.
  QCoro::Task<QList<UserGroup>> GetAllMemberGroupsForUserAsync(QString targetUserId, int limit);
  QCoro::Task<bool> UserHasAnyGroup(QString userId);

 private:
  using Clans = OrderedMap<QString, RealtimeGroup>;  // by id
  QCoro::Task<> AddPages(GroupFilter filter, Clans& found);

  NakamaConnection& connection;
};
